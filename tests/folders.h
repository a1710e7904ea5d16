#pragma once

#include <filesystem>

// Where the checkout's files are. Only folders.cpp is compiled with that path, so that the compiler cache serves all
// other sources in every checkout.
std::filesystem::path ContentFolder();
std::filesystem::path TestsFolder();
