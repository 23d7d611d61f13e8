# On to the missions.
graveward: 指令は[cus color=gold]ミッション[cus color=end]で確かめられます。 | 指令可以在[cus color=gold]協會任務[cus color=end]中確認。
tap 0
