# The compendium, from the town on
== 001
tansy smile: 仲間にした悪魔は、みんな<BR>[cus color=gold]悪魔全書[cus color=end]に記録されているよ。 | 成為夥伴的惡魔，<BR>都會記錄在[cus color=gold]惡魔全書[cus color=end]裡喔。
tap 0

== 002
focus 0
note: 記録は[cus color=gold]アーキタイプ[cus color=end]ごと。タブで切り替えられるよ。 | 紀錄依[cus color=gold]原型[cus color=end]區分，可以用分頁切換。
focus tgt_wipe_0
note: 色がついているのが登録済みの悪魔。ひとつ選んでみよう。 | 有顏色的是已登錄的惡魔，選一隻看看吧。
tap 1

== 003
focus 0
note bottom: 登録した悪魔は、[cus color=gold]カルマ[cus color=end]で何度でも呼べるよ。カルマは悪魔を売ると手に入るんだ。 | 已登錄的惡魔可以用[cus color=gold]業[cus color=end]無限次召喚。出售惡魔就能獲得業。
