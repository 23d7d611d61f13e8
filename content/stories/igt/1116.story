# The points run out
== 001
page dungeon_points: DPの回復 | 恢復DP
  text: DPがなくなったら、APを使って回復できます。回復せずに帰還することもできます。 | DP用完時可以使用AP來恢復，也可以不恢復直接返回。
