# The files of a folder are compiled together, and the game's most common headers once. -DTOGETHER=OFF compiles each
# file on its own, with nothing of ours that it doesn't include.
option(TOGETHER "Compile the files of a folder together" ON)
if(TOGETHER)
    set(game_headers game/common/scene/Catalogue.h game/common/context/master.h game/common/ui/dialog/questions.h)
    set(journey_headers tests/play/Journey.h)
    list(TRANSFORM game_headers PREPEND ${CMAKE_SOURCE_DIR}/)
    list(TRANSFORM journey_headers PREPEND ${CMAKE_SOURCE_DIR}/)
endif()

# Headers that nearly every file uses: of code that is optimised hard, of the rest, of tests, and of those that play.
file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/standard.cpp CONTENT "")
function(house_headers kind options)
    add_library(${kind}_headers OBJECT ${CMAKE_BINARY_DIR}/standard.cpp)
    set_target_properties(${kind}_headers PROPERTIES CXX_COMPILER_LAUNCHER "")
    target_compile_options(${kind}_headers PRIVATE ${options})
    target_precompile_headers(${kind}_headers PRIVATE ${CMAKE_BINARY_DIR}/standard.h ${ARGN})
    file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/${kind}_headers.dir/cmake_pch.hxx.pch.sum
        "${kind} ${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_BUILD_TYPE} ${SANITIZE}")
endfunction()
# CMake makes a precompiled header anew only when the first of its list has changed.
string(REPLACE ${CMAKE_SOURCE_DIR}/ "" standard "// Before ${game_headers} ${journey_headers}\n")
foreach(header algorithm array chrono cmath coroutine cstdint deque filesystem functional map memory numeric optional
        ranges set span stdexcept string string_view tuple typeindex unordered_map utility variant vector
        glm/glm.hpp glm/gtc/quaternion.hpp)
    string(APPEND standard "#include <${header}>\n")
endforeach()
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/standard.h CONTENT "${standard}")
house_headers(hot "${hot_options}")
house_headers(cool "${cool_options}" ${game_headers})
if(BUILD_TESTING)
    find_package(GTest REQUIRED)
    house_headers(test "${test_options}" <gmock/gmock.h>)
    set(journey_options ${test_options})
    house_headers(journey "${test_options}" <gmock/gmock.h> ${journey_headers})
    target_link_libraries(test_headers PRIVATE GTest::gmock)
    target_link_libraries(journey_headers PRIVATE GTest::gmock)
endif()

# house_sources(target kind sources...): the files of one folder are compiled together, so that what they share is
# compiled once and a new file leaves the other folders in the cache.
function(house_sources target kind)
    target_sources(${target} PRIVATE ${ARGN})
    target_compile_options(${target} PRIVATE ${${kind}_options})
    target_precompile_headers(${target} REUSE_FROM ${kind}_headers)
    if(kind MATCHES "test|journey")
        return()
    endif()
    set_target_properties(${target} PROPERTIES UNITY_BUILD ${TOGETHER} UNITY_BUILD_MODE GROUP)
    foreach(source ${ARGN})
        file(RELATIVE_PATH group ${CMAKE_SOURCE_DIR} ${source})
        get_filename_component(group ${group} DIRECTORY)
        string(REGEX REPLACE "^(game/http/.).*" "\\1" group ${group})  # areas are small, and share their records
        string(REGEX REPLACE "^(game/(scenes|features|common)/[^/]+|framework/[^/]+)/.*" "\\1" group ${group})
        string(REPLACE / _ group ${group})
        set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${group})
    endforeach()
endfunction()

# house_library(name hot|cool [EXCEPT folder...]): a library of every source file in this folder and below.
function(house_library name kind)
    cmake_parse_arguments(ARG "" "" "EXCEPT" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp)
    foreach(folder ${ARG_EXCEPT})
        list(FILTER sources EXCLUDE REGEX "^${CMAKE_CURRENT_SOURCE_DIR}/${folder}/")
    endforeach()
    add_library(${name})
    house_sources(${name} ${kind} ${sources})
endfunction()

# house_program(name folder libraries...): a program of every source file in a folder.
function(house_program name folder)
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${folder}/*.cpp)
    add_executable(${name})
    house_sources(${name} cool ${sources})
    target_link_libraries(${name} PRIVATE ${ARGN})
endfunction()

# house_tests(room test|journey libraries...): a program for each folder of a room that has tests. Those in tests/play/home/ are
# play_home_tests, which ctest runs in two halves side by side.
function(house_tests room kind)
    file(GLOB_RECURSE all CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${room}/*.cpp)
    set(folders ${all})
    list(TRANSFORM folders REPLACE "/[^/]+$" "")
    list(REMOVE_DUPLICATES folders)
    foreach(folder ${folders})
        string(REPLACE / _ name ${folder}_tests)
        set(sources ${all})
        list(FILTER sources INCLUDE REGEX "^${folder}/[^/]+$")
        add_executable(${name})
        house_sources(${name} ${kind} ${sources})
        target_link_libraries(${name} PRIVATE ${ARGN} test_environment GTest::gmock_main)
        foreach(part RANGE 1)
            add_test(NAME ${name}_${part} COMMAND ${name} --gtest_brief=1 WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
            set_tests_properties(${name}_${part} PROPERTIES ENVIRONMENT "GTEST_TOTAL_SHARDS=2;GTEST_SHARD_INDEX=${part}")
        endforeach()
    endforeach()
endfunction()
