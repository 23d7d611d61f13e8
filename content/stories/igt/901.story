# A hit was repelled
== 001
focus 0
note: [cus color=gold]反射[cus color=end]されると、攻撃が跳ね返って、行動回数も[cus color=gold]大きく[cus color=end]減ってしまうよ。 | 被[cus color=gold]反射[cus color=end]的話，攻擊會彈回來，行動次數也會[cus color=gold]大幅[cus color=end]減少。
note: 敵も同じルールだから、相性のいい悪魔を連れていこう。 | 敵人也適用同樣的規則，帶上相剋有利的惡魔吧。
