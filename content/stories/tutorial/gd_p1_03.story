# The spoils of the tutorial dungeon's first battle
== 003
focus 0
note bottom: ダンジョンの悪魔は霊石を落とします。悪魔の合体に欠かせません。 | 迷宮中的惡魔會掉落靈石，這是惡魔合體不可或缺的材料。
