# A hit was voided
== 001
focus 0
note: [cus color=gold]無効[cus color=end]にされると、行動回数が[cus color=gold]余計に[cus color=end]減ってしまうよ。 | 被[cus color=gold]無效[cus color=end]的話，行動次數會[cus color=gold]額外[cus color=end]減少。
note: 敵も同じルールだから、相性のいい悪魔を連れていこう。 | 敵人也適用同樣的規則，帶上相剋有利的惡魔吧。
