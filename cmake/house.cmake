# The standard headers that nearly every file uses, compiled once.
file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/standard.cpp CONTENT "")
add_library(standard_headers STATIC ${CMAKE_BINARY_DIR}/standard.cpp)
target_precompile_headers(standard_headers PRIVATE
    <algorithm> <array> <cmath> <cstdint> <functional> <map> <memory> <optional> <span> <stdexcept> <string>
    <string_view> <unordered_map> <utility> <variant> <vector>)

file(SHA256 ${CMAKE_CURRENT_LIST_FILE} checksum)
file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/standard_headers.dir/cmake_pch.hxx.gch.sum
    "${checksum} ${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_BUILD_TYPE} ${SANITIZE}")

# house_library(name [EXCEPT folder...]): a static library of every source file in this folder and below.
function(house_library name)
    cmake_parse_arguments(ARG "" "" "EXCEPT" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp)
    foreach(folder ${ARG_EXCEPT})
        list(FILTER sources EXCLUDE REGEX "^${CMAKE_CURRENT_SOURCE_DIR}/${folder}/")
    endforeach()
    add_library(${name} STATIC ${sources} ${CMAKE_BINARY_DIR}/standard.cpp)
    target_precompile_headers(${name} REUSE_FROM standard_headers)
endfunction()

# house_program(name folder libraries...): a program of every source file in a folder and below.
function(house_program name folder)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${folder}/*.cpp)
    add_executable(${name} ${sources})
    target_precompile_headers(${name} REUSE_FROM standard_headers)
    target_link_libraries(${name} PRIVATE ${ARGN})
endfunction()

# house_tests(folder libraries...): the tests of one room, as one program. ctest runs it in four parts side by side.
function(house_tests folder)
    house_program(${folder}_tests ${folder} ${ARGN} GTest::gmock_main)
    foreach(part RANGE 3)
        add_test(NAME ${folder}_${part} COMMAND ${folder}_tests --gtest_brief=1 WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
        set_tests_properties(${folder}_${part} PROPERTIES
            # The leak checker guesses where libraries keep their threads' data, and breaks off when it guesses wrong.
            ENVIRONMENT "ASAN_OPTIONS=intercept_tls_get_addr=0;SDL_VIDEODRIVER=offscreen;GTEST_TOTAL_SHARDS=4;GTEST_SHARD_INDEX=${part}")
    endforeach()
endfunction()
