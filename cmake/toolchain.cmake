# How everything here is compiled: strict warnings, and arithmetic that is the same on every machine.
add_compile_options(-Wall -Wextra -Werror -fwrapv -ffp-contract=off)
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
    # When it optimises, it takes an object with a counted number of holders for gone as soon as one of them lets go.
    add_compile_options(-Wno-use-after-free)
endif()
add_compile_options(-pthread)
add_compile_definitions(_REENTRANT)
include_directories(${CMAKE_SOURCE_DIR})

if(SANITIZE)
    # -fwrapv makes signed overflow defined, so the sanitizer has nothing to say about it.
    # Nor are the checks worth their time that the address sanitizer makes as well.
    add_compile_options(-fsanitize=address,undefined -fno-sanitize=null,alignment,object-size,vptr
        -fno-sanitize-recover=undefined -fno-omit-frame-pointer -g1)
    add_link_options(-fsanitize=address,undefined)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # What precompiled headers need, and what lets several checkouts share one cache: relative paths, and a checksum in
    # place of the precompiled file, which is never twice the same.
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
        CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1 CCACHE_DEPEND=1 ${CCACHE})
    add_compile_options(-fpch-preprocess)
endif()

find_program(LLD ld.lld)
if(LLD)
    add_link_options(-fuse-ld=lld)
endif()

find_package(PkgConfig REQUIRED)
