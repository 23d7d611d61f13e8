# Every command once: an example to write from. The lines for a battle's stage do nothing anywhere else.
music bgm_drama_quiet
background drama_bg_station.png
fade bin 10
narration: 開演前の、誰もいない駅。 | 開演前，空無一人的車站。
sound KNOCK
picture phone
tansy left smile voice=ready: 通し稽古、はじめるよ！ | 總排練要開始囉！
picture
gender
[male] velka right: 主役の彼も来たわね。 | 男主角也到了呢。
[female] velka right: 主役の彼女も来たわね。 | 女主角也到了呢。
answer +1: 台本どおりにやろう | 照劇本來吧
answer -1: 即興でいこう | 即興發揮吧
choose
[1] tansy: まじめだね。 | 真認真呢。
[2] tansy surprised: えっ、本気？ | 咦，你是認真的？
leave right

auto 2
korvish center remote: こちら照明係。暗転、いくぞ。 | 這裡是燈光組，要轉暗了。
manual
leave
effect eff_drama_encount behind
shake 1
wait 300
shake 0
effect
enemy 0 CAM_DRAMA_BOSS1
motion Attack 100
effect3d eff_hit_fire 100
effect3d
nothing

dialog: ここからは舞台装置の点検です。 | 接下來是舞台裝置的檢查。
focus prompter
note: 合図を待ちましょう。 | 請等待信號。
unfocus
tap prompter
press prompter
event curtain up
page star: 舞台の心得 | 舞台須知
  text: 台詞は三行まで。 | 台詞最多三行。

joins 2 smile
awakens 2
tansy: 幕を下ろしていい？ | 可以落幕了嗎？
answer: お疲れさま | 辛苦了
choose must
animation to_be_continued
