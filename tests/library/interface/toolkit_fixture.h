#pragma once

#include "engine/basics/console.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"
#include "engine/interface/interface_fixture.h"
#include "engine/play/frame.h"
#include "folders.h"
#include "layers.h"

namespace library {

// A canvas, the content beside this file, and a check that no error is left unread in the log.
class ToolkitTest : public InterfaceTest {
protected:
    void SetUp() override {
        Resources::Open({TestsFolder() / "library/interface/content"});
        InterfaceTest::SetUp();
    }
    void TearDown() override {
        InterfaceTest::TearDown();
        Resources::Close();
        EXPECT_EQ(m_Console.Errors(), 0);
    }

    static void Play(int frames = 1, double seconds = 0.05) {
        for (; frames > 0; frames--) RunFrame(seconds);
    }
    template <class T>
    static T& Set(T& component, const std::string& fields) {
        EXPECT_EQ(ReadFields(Json(fields).Root(), component), Faults()) << fields;
        return component;
    }
    static Rectangle& Box(const char* name, SceneObject& parent, Vector2 size) {
        auto& rectangle = World::Create(name, &parent).Add<Rectangle>();
        rectangle.SetSizeDelta(size);
        return rectangle;
    }
    Rectangle& Box(const char* name, Vector2 size) { return Box(name, m_Canvas->Host(), size); }
    static SceneObject& MakeRig() { return World::Copy(*Resources::LoadTemplate("Rig")); }
    void ExpectErrors(int count, std::string_view text) {
        EXPECT_EQ(m_Console.Count(text, Severity::Error), count);
        EXPECT_EQ(m_Console.Errors(), count);
        m_Console.Clear();
    }

    ConsoleRecord m_Console;
};

} // namespace library
