# Back into the town.
graveward: 迷ったら、ここへお戻りください。<BR>どうか、ご武運を。 | 迷惘時就回到這裡來。<BR>祝你武運昌隆。
