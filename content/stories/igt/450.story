# A secret quest has appeared
== 001
note bottom: 隠しダンジョンの入口は、しばらくすると消えてしまいます。 | 隱藏迷宮的入口過一陣子就會消失。
