# A battle in the arena
== 001
focus 0
note: アリーナでは、[cus color=gold]少ないMP[cus color=end]から始まるよ。アイテムも使えないんだ。 | 在競技場，一開始的[cus color=gold]MP很少[cus color=end]，也不能使用道具。
focus 1
note: 相手はスキルで相性を変えているかも。見えている相性を信じすぎないで！ | 對手可能用技能改變了相剋。別太相信眼前看到的！
