# The first defeat in the gate dungeon
== 001
note: ダンジョンで倒れても、CPを使えばその場で復活できるよ。 | 就算在迷宮裡倒下，只要使用CP就能當場復活。
