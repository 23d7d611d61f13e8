# At the stairs to a floor that isn't open yet
narration: ゲートは固い封印に閉ざされている。 | 大門被牢固的封印封鎖著。
wendle sad: この先にはまだ進めないみたい。封印が解けるのを待とう。 | 看來還不能再往前了。等封印解開吧。
