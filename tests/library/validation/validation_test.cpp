#include "engine/records/data_class.h"
#include "library/validation/error_refs.h"
#include "library/validation/field_validator.h"
#include "library/validation/object_provider.h"

namespace library::Validation {

namespace {

struct Hinge final : ICustomValidation, IValidationFieldsBlacklist {
    float m_Speed = 1, m_Unused = 0;

    CustomErrors Validate() const override {
        if (m_Speed > 100) throw ArgumentError("too fast");
        return {};
    }
    std::vector<std::string> BlacklistedValidationFields() const override { return {"m_Unused"}; }
    RECORD(NoBase, NonZero(m_Speed), NonZero(m_Unused))
};

struct MarkedDoor final : Data {
    std::string m_Name = "door", m_Note;
    int m_Count = 0;
    std::vector<Hinge> m_Hinges{2};
    std::vector<Ref<SceneObject>> m_Keys{1};
    Ref<SceneObject> m_Next;
    void Fields(FieldList&) override;
};
FIELDS(MarkedDoor, Data, NonEmpty(m_Name), m_Note, NonNegative(m_Count), NonEmpty(m_Hinges),
       NonEmptyAllowNullObjects(m_Keys), m_Next)
RECORDS(MarkedDoor)

} // namespace

TEST(FieldValidation, ReportsOnlyMarkedFieldsWithTheirPaths) {
    const struct {
        void (*change)(MarkedDoor&);
        const char* faults;
    } cases[] = {
        {[](MarkedDoor&) {}, ""},
        {[](MarkedDoor& door) { door.m_Name.clear(); }, "m_Name Critical_EmptyString;"},
        {[](MarkedDoor& door) { door.m_Count = -1; }, "m_Count Critical_BadSetup;"},
        {[](MarkedDoor& door) { door.m_Keys.clear(); }, "m_Keys Critical_EmptyCollection;"},
        {[](MarkedDoor& door) { door.m_Hinges[1].m_Speed = 0; }, "m_Hinges.1.m_Speed Critical_ZeroFound;"},
        {[](MarkedDoor& door) { door.m_Hinges[0].m_Speed = 200; }, "m_Hinges.0 Critical_Exception;"},
    };
    FieldValidator validator;
    validator.AddRecordType<Hinge>();
    for (const auto& one : cases) {
        MarkedDoor door;
        one.change(door);
        std::string faults;
        validator.Check(door, [&](const std::string& path, std::shared_ptr<const IError> error) {
            faults += path + " " + ToText(error->category()) + ";";
        });
        EXPECT_EQ(faults, one.faults);
    }
}

TEST(ValidationErrors, PrefixesNestAndKeepPlaceAndCategory) {
    CustomErrors errors{
        std::make_shared<CustomError>("bent", ErrorCategory::Suggestion_Default),
        std::make_shared<CustomErrorWithRef>("bent", FieldBelowRef::instance(), ErrorCategory::Critical_Test)};
    auto prefixed = Prefix(errors, "inner");
    EXPECT_EQ(Prefix(*prefixed[0], "outer")->AsString(), "[outer] [inner] bent");
    EXPECT_EQ(prefixed[0]->category(), ErrorCategory::Suggestion_Default);
    EXPECT_EQ(prefixed[1]->AsString(), "Error in field below: [inner] bent");
    EXPECT_EQ(SceneObjectErrorRef(nullptr, "m_Lid").AsString(), "[ObjectName=null, path=m_Lid]");
}

TEST(ValidationEntries, AreEqualByValueTypeAndContext) {
    using Entry = ICustomValidationObjectProvider::Entry;
    EXPECT_TRUE(Entry::A(3, "a") == Entry::A(3, "a"));
    for (const Entry& other : {Entry::A(4, "a"), Entry::A(3.0f, "a"), Entry::A(3, "b")})
        EXPECT_FALSE(Entry::A(3, "a") == other) << other.ToString();
}

} // namespace library::Validation
