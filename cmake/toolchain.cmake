# How everything here is compiled: strict warnings, and arithmetic that is the same on every machine.
add_compile_options(-Wall -Wextra -Werror -Wno-missing-field-initializers -Wno-overloaded-virtual
    -fwrapv -ffp-contract=off -pthread)
add_compile_options(-Wno-deprecated-declarations)  # the standard library's own stable_sort would be warned of
add_compile_definitions(_REENTRANT)
include_directories(${CMAKE_SOURCE_DIR})

# Worth the optimiser's time is only what runs for every frame, vertex or blow, and the rules, which go through thousands
# of devils and records. Screens aren't.
set(hot_options -O2)
set(rules_options -O2)
set(cool_options -Oz)
set(test_options -O0)
if(CMAKE_BUILD_TYPE STREQUAL Debug)
    set(hot_options -O1)
    set(rules_options -O0)
    set(cool_options -O0)
    add_compile_options(-gline-tables-only)
    # Libraries that are loaded, so that dozens of test programs needn't each be linked with the whole game.
    set(BUILD_SHARED_LIBS ON)
    set(CMAKE_LINK_DEPENDS_NO_SHARED ON)
    set(CMAKE_CXX_COMPILE_OPTIONS_PIE -fPIC)
    set(CMAKE_POSITION_INDEPENDENT_CODE ON)
endif()

if(SANITIZE)
    # -fwrapv makes signed overflow defined, so the sanitizer has nothing to say about it.
    # Nor are the checks worth their time that the address sanitizer makes as well.
    add_compile_options(-fsanitize=address,undefined
        -fno-sanitize=null,alignment,object-size,vptr,function,pointer-overflow,float-cast-overflow
        -fno-sanitize-recover=undefined -fsanitize-address-use-after-return=never -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # What precompiled headers need, and what lets several checkouts share one cache: relative paths, and a checksum in
    # place of the precompiled file, which is never twice the same.
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_SLOPPINESS=pch_defines,time_macros
        CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1 CCACHE_DEPEND=1 ${CCACHE})
    # Without the header's own name, which would say where this checkout lies.
    set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -Xclang -include-pch -Xclang <PCH_FILE>)
endif()

add_link_options(-fuse-ld=lld)

find_package(PkgConfig REQUIRED)
