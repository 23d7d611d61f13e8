# The town: on to the parties
== 001
wendle: 仲間の悪魔は、[cus color=gold]パーティ[cus color=end]に入れると<BR>いっしょに戦ってくれるよ。 | 把惡魔編入[cus color=gold]隊伍[cus color=end]，<BR>牠們就會和你並肩作戰喔。
tap 0

== 002
tap 0
