# The harder levels of an area
== 001
focus 0
note low: このエリアの「ハード」が解放されました。敵は手ごわくなりますが、報酬も増えます。 | 這個區域的「困難」已開放。敵人會更難纏，獎勵也會更多。
