# At the stairs to a floor that isn't open yet
narration: ゲートは固い封印に閉ざされている。 | 大門被牢固的封印封鎖著。
wendle sad: この封印は誰にも解けないみたい。回廊の探索はここまでだね。 | 看來誰也解不開這道封印。迴廊的探索就到這裡吧。
