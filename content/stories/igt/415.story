# The first material for an awakening
== 001
focus 0
note bottom: 覚醒の素材を手に入れました。集めると悪魔を覚醒させられます。 | 獲得了覺醒素材。收集齊全就能讓惡魔覺醒。
