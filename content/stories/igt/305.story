# Skill points and learning: from the altar to the points, back to the altar, and on to learning
== 001
lunetta smile: 悪魔には、ほかの悪魔の[cus color=gold]スキルを継承[cus color=end]させられます。 | 惡魔可以[cus color=gold]繼承[cus color=end]其他惡魔的技能。
lunetta: まずは、継承に使う<BR>[cus color=gold]スキルポイント[cus color=end]をためましょう。 | 首先來累積繼承所需的[cus color=gold]技能點數[cus color=end]吧。
tap 0

# For a player who has left it after that
== again001
lunetta smile: スキルポイントはもうたまっています。<BR>さっそく[cus color=gold]継承[cus color=end]してみましょう。 | 技能點數已經累積好了。<BR>馬上來試試[cus color=gold]繼承[cus color=end]吧。
tap 1

== 002
note: 練習用の悪魔を用意しました。まず、ポイントを与える悪魔を選びます。 | 已經準備好練習用的惡魔。先選擇要獲得點數的惡魔。
tap 0
note: 次は素材です。[cus color=gold]同じ悪魔[cus color=end]からは多くのポイントが、同じレアリティの悪魔からも少しのポイントが得られます。 | 接著是素材。[cus color=gold]相同的惡魔[cus color=end]能提供較多點數，相同稀有度的惡魔也能提供少許點數。
tap 1
focus 3
note low: 増えるポイントは、ここで確かめられます。 | 可以在這裡確認增加後的點數。
tap 2

== 003
note top: 素材にした悪魔は失われます。よければ「はい」を押してください。 | 作為素材的惡魔將會消失。確定的話請按「是」。
tap 0

== 004
note top: ポイントがたまりました。次は、これを使ってスキルを継承しましょう。 | 點數累積好了。接著用它來繼承技能吧。
tap 0

== 006
note: 今度は「スキル継承」を選んでください。 | 這次請選擇「技能繼承」。
tap 0

== 007
note: さきほどポイントを与えた悪魔を選びます。 | 選擇剛才獲得點數的惡魔。
tap 0
focus 2
note low: この悪魔のスキルです。[cus color=sky]青い印[cus color=end]の枠に、新しいスキルを継承できます。 | 這是牠的技能。有[cus color=sky]藍色標記[cus color=end]的欄位可以繼承新技能。

== 008
note low: 空いている枠を選んで、「継承」を押してください。 | 請選擇空的欄位，再按「繼承」。
tap 0
tap 1

== 009
event skill_id 116
focus 0
note top: 手持ちの悪魔から継承できるスキルです。 | 這些是能從持有的惡魔繼承的技能。
focus 1
note top: 下の数字は、必要なスキルポイントです。 | 下方的數字是所需的技能點數。
tap 2

== 010
note top: 最後に、このスキルを伝える悪魔を素材に選びます。 | 最後，選擇傳授這個技能的惡魔作為素材。
tap 0

== 011
note top: 覚えるスキルと、失われる悪魔を確かめてください。 | 請確認要學會的技能與將會消失的惡魔。
tap 0

== 012
lunetta smile: 新しいスキルを覚えました。弱点を突けるスキルが増えると、戦いが楽になりますよ。 | 學會新技能了。能攻擊弱點的技能越多，戰鬥就越輕鬆喔。
