# The learn screen, once the player has inherited a skill
== 001
lunetta smile: 覚えているスキルは、[cus color=gold]ランクアップ[cus color=end]で強くできます。 | 已學會的技能可以透過[cus color=gold]升級[cus color=end]變強。
page skill_rank: ランクアップ | 技能升級
  text: スキルの枠を選び、同じスキルを伝える悪魔を素材にすると、スキルのレベルが1上がります。<BR>継承したスキルも、さらにほかの悪魔へ伝えられます。 | 選擇技能欄位，再以能傳授相同技能的惡魔為素材，技能等級就會提升1級。<BR>繼承來的技能也能再傳給其他惡魔。
