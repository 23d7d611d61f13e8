# Back into the town.
graveward: 迷ったら、ここへ戻ってくるがいい。<BR>さあ、行け。 | 迷惘時就回到這裡來。<BR>好了，去吧。
