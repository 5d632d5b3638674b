/*
 * Turns a table of short texts into characters, each with a head and clothes, and finds them by
 * name. A name is an emoji or a word and leads to two strings, which readDescription() splits into
 * words and packs into a Character. The first call that needs a character makes characters() read
 * the whole table into a map, and later calls share that map, which is const. isCharacter() and
 * characterOf() are the ways in from outside. A misspelt word for clothes or a repeated name
 * raises std::runtime_error during that first reading, whichever name was asked for. That reading
 * uses CLOTHES_WORDS, so it has to come after the static objects here are initialised.
 */
#include "content/painter/recipes/Characters.h"

#include <map>
#include <set>

namespace painter {

namespace {

// One row of the table without its name, still as plain text. It is an aggregate, so the inner
// braces of a row fill it by position: first the head, then the clothes. Both are of the same
// type, so the compiler accepts them in the wrong order. The mistake shows when the table is read,
// because a head begins with a bare shape such as "long" or "bird", which is not in CLOTHES_WORDS.
struct Description {
    // Both point to string literals, which live as long as the program, so nothing here owns or
    // frees memory. A long text may be split over two literals, which the compiler joins without a
    // gap, so the first part must end with a space. "beard=2c2430 " and "shortbeard=1" give two
    // words. Without that space they would become the single word "beard=2c2430shortbeard=1",
    // which still passes the check in readDescription(), since its name up to the first '=' is
    // "beard". An empty `clothes` is allowed and means that the table gives the character none.
    const char *head, *clothes;
};

/// The words that can describe a character's clothes
const std::set<std::string> CLOTHES_WORDS{
    "cloth",       // a colour, see shadesOf()
    "trim",        // the colour of his belt, his hat and the edges of his clothes
    "cape",        // the colour of his cape
    "metal",       // silver, gold or dark. Other metal has the colour of the cloth.
    "wear",        // armour, robe, dress, tunic or trousers
    "mood",        // brave, bold, happy, calm, proud, fierce, roaring, old or sweet
    "pose",        // see STANCES in Stances.cpp
    "hold",        // the thing in his right hand, see Weapons.cpp
    "with",        // the thing in his left hand
    "hat",         // see Hats.cpp
    "back",        // see Backs.cpp
    "tips",        // the colour of the tips of his wings
    "ship",        // the colour of the shields on the ship in which he stands
    "beard",       // the colour of his beard
    "shortbeard",  // 1 if his beard ends below the chin
    "build",       // the width of his body, usually 1
    "air",         // an emoji that flies around him on a large card
};

// `head` begins with the shape of the skull, or with "emoji" for a head that is drawn as an emoji. Then
// PART=COLOUR adds a part of the head or a mark on the fur. `ears` and `muzzle` are followed by the name of a
// shape. Heads.cpp contains all shapes.
const std::pair<const char*, Description> DESCRIPTIONS[]{
    // ---- Shu
    // 蜀国枪兵
    {"🐐",
     {"long fur=b88458 pale=fdf0dc ears=side goathorns=e8d8b0 muzzle=narrow tuft=fdf0dc",
      "cloth=green mood=happy wear=tunic hold=spear"}},
    // 藤甲兵
    {"🐢",
     {"wide fur=98cc50 muzzle=smile",
      "cloth=green mood=happy wear=tunic pose=present hold=sabre with=rattan-shield back=shell trim=brown"}},
    // 连弩手
    {"🦔",
     {"round fur=f4d0b0 pale=fff0e0 ears=small spikes=8c6450 muzzle=small",
      "cloth=green wear=tunic pose=aim hold=crossbow trim=brown"}},
    // 木牛流马
    {"🐂",
     {"long fur=d4a064 pale=f8e0b4 ears=side bullhorns=fff4dc muzzle=large tuft=9c6430",
      "cloth=green wear=tunic mood=calm pose=present hold=🌾 back=sacks trim=brown"}},
    // 白毦兵
    {"🐇",
     {"round fur=eceaf0 pale=ffb8c0 ears=rabbit muzzle=teeth eyes=e84058",
      "cloth=green wear=tunic mood=fierce pose=twin hold=sabre with=sabre hat=feather trim=white"}},
    // 无当飞军
    {"🦅",
     {"bird fur=fffaf0 muzzle=hook beak=ffb820",
      "cloth=green wear=tunic mood=fierce pose=aim hold=bow back=quiver trim=orange"}},
    // 锦城琴师
    {"🦢",
     {"bird fur=f8fcff muzzle=flat beak=ff8c28 bridle=30303c eyes=3c90e8",
      "wear=dress mood=sweet pose=play hold=harp cloth=white trim=green air=🌸"}},
    // 马超
    {"🐎",
     {"long fur=f4ae64 pale=ffe8c8 ears=upright muzzle=large mane=9c4c30 blaze=fff4e4",
      "cloth=green pose=raise hold=spear hat=lion-helmet metal=silver trim=white cape=white"}},
    // 魏延
    {"🐃",
     {"long fur=a4a2b0 pale=d0ccd8 ears=side buffalohorns=c8b488 muzzle=large tuft=6c6878",
      "cloth=green mood=fierce pose=swing hold=sabre metal=dark trim=red"}},
    // 黄忠
    {"🦣",
     {"round fur=9c6448 pale=c08c68 ears=mammoth muzzle=trunk tusks=fff4d8 tuft=5c3428",
      "cloth=green mood=old pose=aim hold=bow back=quiver beard=f4f4f8 metal=gold trim=red build=1.1"}},
    // 庞统
    {"🦉",
     {"round fur=b07448 pale=fbe4c4 ears=owl muzzle=point beak=ffb830 rings=fbe4c4",
      "wear=robe mood=calm pose=cast hold=⛓️ cloth=brown trim=green"}},
    // 姜维
    {"🦌",
     {"long fur=dc8850 pale=fff0dc ears=side antlers=e8d8b0 muzzle=narrow",
      "cloth=green pose=present hold=spear with=feather-fan trim=cyan cape=green"}},
    // 张飞
    {"🐗",
     {"round fur=84584a pale=eca890 ears=cat muzzle=snout tusks=fff4d8 tuft=38201c eyes=e84828",
      "cloth=green mood=roaring pose=left with=serpent-spear metal=dark trim=orange beard=2c2430 "
      "shortbeard=1 cape=dark build=1.12"}},
    // 赵云
    {"🐉",
     {"fluffy fur=48c8c0 pale=d8fff0 dragonhorns=e8d8b0 muzzle=dragon fins=f0f8ff eyes=2c8cf8 slits=1",
      "cloth=green pose=thrust hold=spear metal=silver hat=helmet trim=cyan cape=white"}},
    // 关羽
    {"🐲",
     {"fluffy fur=28a854 pale=b8f088 dragonhorns=e8d8b0 muzzle=dragon fins=ffb428 slits=1",
      "cloth=green mood=proud hold=glaive hat=cap trim=green beard=2c2430 cape=red metal=gold"}},
    // 孟获
    {"🐘",
     {"round fur=b0b0bc pale=ecc0c4 ears=elephant muzzle=trunk tusks=fff4d8",
      "cloth=green wear=trousers mood=fierce pose=raise hold=axe hat=tusks trim=orange build=1.24"}},
    // 诸葛亮
    {"🕊️",
     {"bird fur=fafcff muzzle=cone beak=ffb048 eyes=3890e0",
      "wear=robe mood=calm pose=fan hold=feather-fan hat=cap cloth=white trim=cyan back=chair air=🪶"}},
    // 刘备
    {"🐨",
     {"wide fur=aab0bc pale=ffd4d8 ears=koala muzzle=koala",
      "cloth=green mood=happy wear=robe pose=twin hold=sword with=sword hat=ruler trim=red air=🌸"}},
    // 徐庶
    {"🦫",
     {"round fur=a87450 pale=e4bc94 ears=small muzzle=teeth",
      "wear=robe mood=calm pose=present hold=📜 cloth=grey trim=green hat=topknot"}},
    // ---- Wu
    // 吴国水兵
    {"🦀",
     {"wide fur=ff7030 pale=ffb080 ears=claws stalks=ff7030 muzzle=smile",
      "cloth=red wear=tunic hold=spear trim=blue"}},
    // 江东弓手
    {"🐸",
     {"wide fur=98d028 stalks=98d028 muzzle=smile",
      "cloth=red mood=happy wear=tunic pose=aim hold=bow back=quiver trim=brown"}},
    // 解烦兵
    {"🦦",
     {"round fur=946450 pale=fffaf0 ears=small muzzle=small face=f4dcb8 whiskers=3c3438",
      "cloth=red mood=happy wear=tunic pose=swing hold=sword trim=white hat=band"}},
    // 锦帆贼
    {"🐊",
     {"wide fur=5c9c40 stalks=5c9c40 muzzle=jaws",
      "cloth=red wear=trousers mood=fierce pose=left with=sabre hat=band trim=yellow build=1.1"}},
    // 斗舰
    {"🐬",
     {"dome fur=40a8e8 muzzle=smile belly=f4fcff",
      "cloth=red mood=happy wear=tunic pose=raise hold=🚩 ship=red trim=blue"}},
    // 江东歌姬
    {"🦩",
     {"bird fur=ff8cb4 muzzle=bent beak=fff0f4",
      "cloth=red wear=dress mood=sweet pose=dance hold=pink-fan trim=white"}},
    // 甘宁
    {"🦈",
     {"dome fur=8898ac muzzle=jaws belly=f4f8fc fin=8898ac eyes=40a0c8",
      "cloth=red wear=trousers mood=fierce pose=swing hold=sabre hat=feather trim=yellow with=bell"}},
    // 吕蒙
    {"🐍",
     {"wide fur=a0c850 muzzle=tongue scales=5c8c30 hood=7cac38 slits=1",
      "mood=proud pose=present hold=spear with=📖 cloth=white cape=white trim=green"}},
    // 太史慈
    {"🐆",
     {"round fur=ffb830 pale=fff4dc ears=round muzzle=small spots=3c2018",
      "cloth=red pose=aim hold=bow back=quiver hat=band trim=orange"}},
    // 黄盖
    {"🐡",
     {"wide fur=ffc070 muzzle=lips spikes=f09040 belly=fff4e4",
      "cloth=red wear=trousers mood=old pose=cast hold=torch trim=white build=1.22"}},
    // 鲁肃
    {"🐿️",
     {"round fur=c87838 pale=fff0d8 ears=tufted muzzle=teeth cheeks=fff0d8",
      "cloth=red mood=brave wear=robe pose=present hold=🌾 trim=yellow back=curled-tail"}},
    // 小乔
    {"🌸",
     {"girl fur=ffe0cc hair=d86890 eyes=e8588c buns=d86890 muzzle=girl",
      "wear=dress mood=sweet pose=dance hold=pink-fan hat=🌸 cloth=pink trim=white air=🌸"}},
    // 大乔
    {"🌺",
     {"girl fur=ffdcc4 hair=702818 eyes=d83048 topknot=702818 muzzle=girl",
      "cloth=red wear=dress mood=sweet pose=present hold=🏮 hat=peony trim=yellow air=peony"}},
    // 周瑜
    {"🐦‍🔥",
     {"bird fur=f04820 muzzle=hook beak=ffc838 flames=ffa020",
      "wear=robe mood=proud pose=cast hold=🔥 back=plumage tips=ffd040 cloth=white trim=red hat=crown air=🔥"}},
    // 陆逊
    {"🦊",
     {"fluffy fur=ff7a1c pale=fff8f0 ears=cat muzzle=small cheeks=fff8f0",
      "wear=robe mood=calm pose=raise hold=torch cloth=white trim=red hat=topknot back=tail"}},
    // 孙策
    {"🐅",
     {"fluffy fur=ff9828 pale=fffaf0 ears=round muzzle=small cheeks=fffaf0 stripes=2c1814 eyes=f08818",
      "cloth=red mood=roaring pose=thrust hold=spear metal=gold hat=band trim=red cape=red"}},
    // 孙权
    {"🐯",
     {"fluffy fur=ffac40 pale=fffaf0 ears=round muzzle=small cheeks=fffaf0 stripes=2c1814 eyes=30b868",
      "cloth=red wear=robe mood=proud hold=sword hat=ruler beard=8848b0 trim=purple"}},
    // 孙尚香
    {"🐈‍⬛",
     {"fluffy fur=4a4a5c pale=f0a8b4 ears=cat muzzle=tiny eyes=68e870 slits=1",
      "cloth=red wear=dress mood=sweet pose=aim hold=bow back=quiver trim=dark hat=band"}},
    // 程普
    {"🐋",
     {"dome fur=3c88c0 muzzle=smile belly=e0f4ff",
      "cloth=red mood=old hold=serpent-spear hat=helmet trim=blue beard=f4f4f8"}},
    // 周泰
    {"🦑",
     {"tall fur=e878c0 muzzle=tentacles scars=a83878 arrowhead=d058a8",
      "cloth=red mood=fierce pose=swing hold=sabre metal=dark trim=purple build=1.12"}},
    // 徐盛
    {"🦭",
     {"round fur=c4d4e0 pale=f8fcff muzzle=small whiskers=3c3438",
      "cloth=red pose=present hold=gate-tower with=tower-shield trim=yellow"}},
    // ---- Wei
    // 魏国步卒
    {"🐕",
     {"round fur=f8d0a8 pale=fff8f0 ears=floppy muzzle=small patch=b06c40",
      "cloth=blue mood=happy wear=tunic pose=present hold=sabre with=rattan-shield"}},
    // 陷阵步兵
    {"🦬",
     {"long fur=7c4c38 pale=b08064 ears=side bullhorns=e8d8b0 muzzle=large wool=4c2c24",
      "cloth=blue wear=tunic mood=roaring pose=thrust hold=spear trim=red"}},
    // 霹雳车
    {"🦆",
     {"bird fur=20a050 muzzle=flat beak=ffc830",
      "cloth=blue wear=tunic pose=present hold=🪨 back=catapult"}},
    // 虎豹骑
    {"🐴",
     {"long fur=c88048 pale=f8dcb8 ears=upright muzzle=large mane=503028",
      "cloth=blue pose=thrust hold=spear hat=helmet trim=yellow"}},
    // 虎卫军
    {"🐻",
     {"round fur=946050 pale=e8c09c ears=round muzzle=small",
      "cloth=blue mood=fierce pose=left with=axe hat=band trim=yellow build=1.2"}},
    // 校事密探
    {"🐀",
     {"fluffy fur=a8b0bc pale=f8b8b8 ears=mouse muzzle=tiny whiskers=3c3438",
      "wear=robe mood=calm pose=present hold=short-halberd cloth=dark trim=purple hat=hood"}},
    // 张辽
    {"🐻‍❄️",
     {"round fur=f8fcff pale=e0ecf8 ears=round muzzle=small eyes=38a0f0",
      "cloth=blue mood=fierce pose=left with=glaive metal=silver trim=blue cape=blue air=❄️"}},
    // 夏侯惇
    {"🐺",
     {"fluffy fur=9ca0ac pale=f8f8fc ears=cat muzzle=small cheeks=f8f8fc eyes=f8c828",
      "cloth=blue mood=fierce pose=swing hold=sabre hat=eyepatch trim=red cape=blue"}},
    // 夏侯渊
    {"🐦",
     {"bird fur=38a8f0 muzzle=cone beak=ffb030 crest=38a8f0",
      "cloth=blue pose=aim hold=bow back=plumage trim=yellow"}},
    // 许褚
    {"🐼",
     {"round fur=fcfcfa pale=ffffff ears=round earfur=38343c muzzle=small patches=38343c",
      "cloth=blue wear=trousers mood=roaring pose=twin hold=hammer with=hammer trim=red build=1.2"}},
    // 典韦
    {"🦏",
     {"long fur=6ca0ac pale=a8ccd4 ears=upright muzzle=large nosehorn=e8d8b0",
      "cloth=blue mood=fierce pose=twin hold=short-halberd with=short-halberd metal=dark trim=orange "
      "build=1.16"}},
    // 张郃
    {"🐙",
     {"tall fur=f05858 muzzle=tentacles",
      "cloth=blue mood=calm hold=spear with=painted-landscape trim=yellow metal=gold"}},
    // 荀彧
    {"🐝",
     {"round fur=ffcc30 muzzle=smile antennae=3c2820 stripes=3c2820",
      "cloth=blue wear=robe mood=calm pose=present hold=🪔 back=bee-wings trim=yellow hat=cap"}},
    // 郭嘉
    {"🦜",
     {"bird fur=58c840 muzzle=hook beak=ffc838 cap=f04838",
      "cloth=blue wear=robe mood=calm pose=cast hold=cup trim=yellow with=📜"}},
    // 甄姬
    {"🦚",
     {"bird fur=2468d0 muzzle=cone beak=e8d8b0 plumes=28c0a0",
      "cloth=blue wear=dress mood=sweet pose=dance hold=silk with=silk back=fan-tail trim=cyan"}},
    // 司马懿
    {"🐈",
     {"fluffy fur=ffb428 pale=fff4dc ears=cat muzzle=tiny stripes=e08010 eyes=a0c828 slits=1",
      "wear=robe mood=proud pose=fan hold=black-fan cloth=purple trim=dark hat=cap"}},
    // 曹操
    {"🦁",
     {"round fur=ffc438 pale=fff4d8 ears=round muzzle=small locks=9c4c28 eyes=d04020",
      "cloth=blue mood=proud hold=sword metal=gold trim=red cape=red hat=crown"}},
    // 曹仁
    {"🐰",
     {"round fur=b4b8c4 pale=ffc0c8 ears=rabbit muzzle=teeth cheeks=f8f8fc eyes=4078e0",
      "cloth=blue pose=present hold=spear with=tower-shield hat=helmet trim=blue"}},
    // ---- Warlords
    // 黄巾力士
    {"🐑",
     {"round fur=dcd4d0 pale=fff4f0 ears=side muzzle=tiny wool=ffffff",
      "wear=tunic pose=dance hold=hammer cloth=yellow trim=yellow hat=turban"}},
    // 流民义勇
    {"🐥",
     {"bird fur=ffcc30 muzzle=cone beak=ff8c20 tuft=ffcc30",
      "wear=tunic pose=swing hold=sabre hat=straw cloth=brown trim=grey"}},
    // 山贼
    {"🦝",
     {"fluffy fur=a0a4ac pale=f8f8fc ears=round muzzle=small patches=3c3c48 cheeks=f8f8fc",
      "wear=tunic mood=fierce pose=twin hold=sabre with=torch trim=dark cloth=brown"}},
    // 西凉铁骑
    {"🐪",
     {"long fur=f4b84c pale=ffe0a8 ears=small muzzle=large tuft=b87830",
      "cloth=purple mood=fierce pose=swing hold=sabre trim=orange hat=turban"}},
    // 白马义从
    {"🦓",
     {"long fur=f8f6f2 pale=5c5860 ears=upright muzzle=large mane=2c2830 stripes=2c2830",
      "cloth=purple pose=aim hold=bow trim=white cape=white metal=silver"}},
    // 黑山鬼卒
    {"🦇",
     {"round fur=7c5448 pale=f0a8a0 ears=bat muzzle=fangs eyes=f04838",
      "wear=robe mood=fierce pose=cast hold=torch cloth=dark trim=red back=bat-wings"}},
    // 颜良
    {"🦘",
     {"long fur=dc7c48 pale=ffccac ears=rabbit muzzle=narrow",
      "cloth=purple mood=fierce pose=guard hold=glaive metal=gold hat=band trim=red"}},
    // 文丑
    {"🐏",
     {"long fur=c8c0bc pale=f0e4dc ears=side ramhorns=d8b878 muzzle=narrow wool=fffcf4",
      "cloth=purple mood=fierce hold=spear trim=cyan cape=purple"}},
    // 华佗
    {"🦥",
     {"round fur=a89484 pale=fff0d8 muzzle=small face=fff0d8 patches=7c5c48",
      "wear=robe mood=old pose=present hold=gourd with=🌿 cloth=white trim=green beard=f4f4f8 air=🍃"}},
    // 张角
    {"🦂",
     {"round fur=e88c48 muzzle=fangs antennae=b05c28",
      "wear=robe mood=fierce pose=raise hold=staff cloth=yellow trim=orange hat=turban back=sting air=⚡"}},
    // 董卓
    {"🐖",
     {"round fur=ffc0b0 pale=ff9c98 ears=cat muzzle=snout",
      "cloth=purple wear=robe mood=fierce pose=cast hold=cup with=🍖 trim=yellow hat=crown beard=2c2430 "
      "shortbeard=1 build=1.34"}},
    // 李儒
    {"🕷️",
     {"round fur=54505c muzzle=fangs moreeyes=ff4848 eyes=ff4848",
      "wear=robe mood=fierce pose=cast hold=green-staff cloth=dark trim=purple back=legs hat=cap"}},
    // 袁绍
    {"🐧",
     {"bird fur=3c4454 muzzle=cone beak=ffb030 face=ffffff",
      "cloth=purple mood=calm hold=sword metal=gold trim=yellow cape=yellow hat=ruler"}},
    // 左慈
    {"🐒",
     {"round fur=b07850 pale=ffdcb4 ears=ape muzzle=ape face=ffdcb4 tuft=8c5838",
      "mood=happy wear=robe pose=raise hold=green-staff with=🍑 cloth=orange trim=purple"}},
    // 貂蝉
    {"🦋",
     {"girl fur=ffe4d4 hair=48307c eyes=a050e0 loops=48307c muzzle=girl antennae=48307c",
      "cloth=purple wear=dress mood=sweet pose=dance hold=red-fan back=wings trim=pink air=🦋"}},
    // 公孙瓒
    {"🦙",
     {"long fur=fcf8f0 pale=f0e0cc ears=rabbit muzzle=narrow wool=fffcf4",
      "pose=aim hold=bow cloth=white metal=silver trim=blue cape=white"}},
    // 高顺
    {"🦄",
     {"long fur=f8fafe pale=f4dcec ears=upright unicorn=ffd050 muzzle=large mane=f468b0 eyes=9858e8",
      "cloth=purple mood=fierce pose=thrust hold=spear metal=silver trim=pink cape=purple"}},
    // 张绣
    {"🐓",
     {"bird fur=ffa838 muzzle=cone beak=ffc838 comb=f03830",
      "cloth=purple mood=fierce pose=guard hold=spear back=flags trim=red"}},
    // 吕布
    {"🦍",
     {"round fur=50545c pale=98908c ears=ape muzzle=ape face=8c8480 eyes=e83820",
      "cloth=purple mood=proud pose=left with=halberd hat=plumes metal=dark trim=red cape=red build=1.14"}},
    // ---- Special units
    // 精灵射手
    {"🧝",
     {"fluffy fur=f8f8fc pale=ffc8d0 ears=cat muzzle=small cheeks=ffffff eyes=30a8d8",
      "wear=tunic mood=bold pose=aim hold=bow back=tail hat=felt cloth=green trim=red"}},
    // 九尾狐仙, on the rock of the goddess
    {"fox-goddess",
     {"fluffy fur=fcfaf6 pale=ffe4e8 ears=cat muzzle=small cheeks=ffffff eyes=f05080",
      "mood=sweet hat=phoenix"}},
    // 灯神
    {"🧞",
     {"round fur=48b0f0 pale=3890d8 ears=elf muzzle=ape topknot=1c2c60 eyes=ffd040",
      "mood=happy wear=trousers pose=cast hold=🪔 beard=2c2430 shortbeard=1 trim=yellow cloth=purple "
      "air=✨"}},
    // 洛水女神
    {"🧜",
     {"girl fur=ffe0d0 hair=e84828 eyes=20b0b0 loops=e84828 muzzle=girl",
      "wear=dress mood=sweet pose=dance hold=🪷 cloth=cyan trim=white hat=crown air=🫧"}},
    // 石人像
    {"stone-official", {"emoji fur=989098", "wear=trousers hold=hammer cloth=grey trim=grey build=1.12"}},
    // 上古恶龙
    {"🦖",
     {"wide fur=709c30 muzzle=jaws dragonhorns=e8d8b0 fins=b83020 eyes=f83820 slits=1",
      "wear=trousers mood=fierce pose=twin cloth=red trim=red back=bat-wings air=🔥 build=1.2"}},
    // 雪人
    {"⛄",
     {"round fur=f8fcff muzzle=carrot beak=f88820 eyes=486080",
      "mood=happy wear=trousers pose=present hold=🧹 cloth=blue trim=red hat=band air=❄️ build=1.26"}},
    // 南瓜怪
    {"🎃",
     {"pumpkin fur=ff9428 ribs=d8600c vine=58a838 light=ffe870 muzzle=lantern eyes=ffe040",
      "wear=robe mood=brave pose=cast hold=🏮 cloth=dark trim=orange"}},
    // 机关木人
    {"🤖",
     {"block fur=e0a460 pale=f8cc8c ears=joints earfur=d8a040 grain=b06c30 studs=ffd060 topknot=a86434 "
      "muzzle=jaw eyes=ffb428",
      "cloth=dark pose=left with=hammer trim=orange metal=gold"}},
    // ---- The world boss
    {"赤焰魔龙",
     {"fluffy fur=d83020 pale=ffc058 dragonhorns=fff0c0 muzzle=dragon fins=ffa020 eyes=ffe030 slits=1",
      "cloth=dark wear=trousers mood=roaring pose=twin hold=🔥 with=🔥 back=bat-wings trim=orange build=1.24"}},
    // ---- Generals of the campaign, and guardians of treasures
    // 淳于琼
    {"🐫",
     {"long fur=d89848 pale=fce0b0 ears=small muzzle=large tuft=9c6828 flush=f07858",
      "cloth=orange mood=happy pose=cast hold=cup trim=red"}},
    // 祖郎
    {"🫎",
     {"long fur=8c5c3c pale=c89c74 ears=side shovels=d8b888 muzzle=large",
      "cloth=cyan pose=plant hold=spear cape=blue"}},
    // 黄祖
    {"🦨",
     {"fluffy fur=484450 pale=f8f8fc ears=round muzzle=small blaze=f8f8fc",
      "cloth=green mood=fierce pose=aim hold=bow"}},
    // 张燕
    {"🦧",
     {"round fur=d87030 pale=ffc8a0 ears=ape muzzle=ape face=c08868 tuft=d87030",
      "cloth=dark mood=fierce pose=swing hold=sabre trim=orange"}},
    // 蒋干
    {"🦤",
     {"bird fur=9498a8 muzzle=hook beak=f0d070", "cloth=blue wear=robe mood=calm pose=present hold=📜"}},
    // 蔡瑁
    {"🦞",
     {"wide fur=e83828 pale=ffa090 ears=claws stalks=e83828 muzzle=smile antennae=b82018",
      "cloth=green pose=guard hold=spear trim=cyan"}},
    // 高览
    {"🦎", {"wide fur=70c040 muzzle=tongue scales=388828 slits=1", "cloth=orange pose=thrust hold=spear"}},
    // 张勋
    {"🦃",
     {"bird fur=80a8c8 muzzle=hook beak=ffc040 comb=e02828 face=d84838",
      "cloth=brown pose=plant hold=glaive"}},
    // 审配
    {"🐜",
     {"round fur=a84828 muzzle=fangs antennae=802c18", "cloth=orange mood=fierce pose=plant hold=spear"}},
    // 李典
    {"🐌",
     {"wide fur=f0c890 stalks=f0c890 muzzle=smile",
      "cloth=blue mood=calm pose=present hold=spear back=snail-shell"}},
    // 废庙宝藏
    {"👻",
     {"spirit fur=e8fffc belly=a0f0ec muzzle=tiny flush=ffb0c0 eyes=30b8d0",
      "cloth=purple wear=robe mood=happy pose=cast hold=🏮 trim=red hat=band"}},
    {"王陵宝藏",
     {"man fur=9cdcb4 pale=c8f4d8 threads=e8b840 ears=man muzzle=man eyes=f04830",
      "mood=fierce cloth=grey pose=swing hold=sabre trim=red cape=dark hat=ruler"}},
    // ---- More generals of the campaign, whom the tables call by their names
    // The Yellow Turbans
    {"程远志先锋",
     {"bird fur=a8683c cheeks=fff4e4 streaks=4c3834 muzzle=cone beak=5c5458 tuft=a8683c",
      "wear=tunic mood=happy pose=present hold=spear with=rattan-shield cloth=yellow trim=yellow hat=band"}},
    {"邓茂",
     {"bird fur=b8aca0 muzzle=open beak=ff8c28 cheeks=f8f0e4 eyes=3c90e8",
      "wear=tunic mood=fierce pose=plant hold=trident cloth=brown trim=yellow hat=turban"}},
    {"程远志",
     {"long fur=fcfaf4 pale=ffffff ears=small earfur=34303c bands=34303c muzzle=narrow eyes=e8a020",
      "mood=fierce pose=swing hold=sabre cloth=yellow trim=yellow hat=turban cape=yellow metal=gold"}},
    {"波才",
     {"fluffy fur=c8502c pale=fffaf0 ears=round cheeks=fffaf0 streaks=9c3418 brows=fffaf0 muzzle=small",
      "wear=tunic mood=brave pose=swing hold=sabre cloth=yellow trim=yellow hat=band cape=yellow"}},
    {"张曼成",
     {"fluffy fur=88783c pale=d8b878 ears=ape muzzle=mandrill beak=58a8f0 eyes=e8a020",
      "wear=robe mood=proud pose=raise hold=green-staff cloth=orange trim=yellow hat=turban beard=f8b838 "
      "shortbeard=1"}},
    {"张宝",
     {"wide fur=98884c belly=f0e0b0 muzzle=smile spots=64542c eyes=e84820 slits=1",
      "wear=robe mood=fierce pose=cast hold=🪨 cloth=yellow trim=yellow hat=turban"}},
    {"张梁",
     {"wide fur=ffd850 fins=f05878 muzzle=smile eyes=d84828",
      "mood=fierce pose=dance hold=hammer cloth=yellow trim=yellow hat=turban cape=dark"}},
    // The army of Dong Zhuo
    {"华雄先锋",
     {"fluffy fur=f4d8a8 pale=ffc4b0 ears=bat muzzle=small cheeks=fffaf0",
      "wear=tunic mood=brave pose=plant hold=spear cloth=purple trim=orange"}},
    {"胡轸",
     {"bird fur=2c3038 face=38a8e8 muzzle=cone beak=5c5860 fin=d8b888 wattles=e83020 eyes=f08020",
      "mood=fierce pose=swing hold=sabre cloth=purple trim=red back=plumage"}},
    {"赵岑",
     {"bird fur=30303c cheeks=fffaf0 cap=e83028 crest=e83028 muzzle=straight beak=a8b0b8",
      "wear=tunic mood=brave pose=present hold=🪵 with=tower-shield cloth=purple trim=red"}},
    {"华雄",
     {"fluffy fur=d0985c pale=fff4dc ears=round muzzle=sabres cheeks=fff4dc eyes=f0b020 tuft=8c5030",
      "mood=fierce pose=left with=axe cloth=purple trim=red cape=dark metal=dark build=1.14"}},
    {"李肃",
     {"bird fur=28242c face=ffe868 muzzle=toucan beak=ff8820 eyes=38a0e8",
      "wear=robe mood=happy pose=present hold=💰 with=sabre cloth=purple trim=yellow"}},
    {"牛辅",
     {"long fur=f0e4d4 pale=e8b8a0 ears=side bullhorns=5c5058 muzzle=large parted=fffaf0",
      "mood=calm pose=present hold=axe with=🌾 cloth=purple trim=brown build=1.12"}},
    {"李傕",
     {"bird fur=f0a898 muzzle=hook beak=d8c8a0 ruff=fffaf0 eyes=e83820",
      "mood=fierce pose=twin hold=sabre with=sabre cloth=purple trim=dark metal=dark cape=dark"}},
    {"徐荣",
     {"fluffy fur=c89868 pale=fff4e4 ears=cat tufts=2c2428 cheeks=fffaf0 spots=7c5038 muzzle=small "
      "eyes=58b858",
      "mood=fierce pose=aim hold=bow back=quiver cloth=purple trim=brown"}},
    {"郭汜",
     {"round fur=d0a878 pale=6c5044 ears=round earfur=6c5044 spots=6c4830 tuft=4c3428 muzzle=small",
      "mood=roaring pose=swing hold=sabre cloth=purple trim=orange metal=dark"}},
    {"樊稠",
     {"long fur=f4e4cc pale=ffffff ears=side longhorns=4c4048 bands=5c4840 muzzle=narrow",
      "mood=brave pose=aim hold=bow back=quiver cloth=purple trim=white"}},
    {"张济",
     {"bird fur=50587c wool=fffcf4 muzzle=cone beak=8c94b0 wattles=4898d8 eyes=e0a030",
      "mood=old pose=guard hold=spear cloth=purple trim=cyan"}},
    // Lords who fight for a part of the empire, and their men
    {"韩馥",
     {"long fur=aca4a8 pale=fff4ec ears=rabbit muzzle=large tuft=5c5458",
      "wear=robe mood=calm pose=present hold=📜 cloth=orange trim=brown"}},
    {"麹义",
     {"round fur=f4cca8 pale=fff0e0 pinecone=988058 muzzle=small",
      "mood=brave pose=present hold=crossbow with=tower-shield cloth=orange trim=red back=shell"}},
    {"曹豹",
     {"round fur=3c3844 pale=6c6478 ears=small muzzle=small spots=201c28 whiskers=c8c0d0 eyes=f8d030",
      "mood=fierce pose=twin hold=sabre with=sabre cloth=red trim=yellow metal=gold"}},
    {"臧霸",
     {"round fur=34303c pale=68606c ears=small cap=f4f0ec muzzle=small eyes=e85030",
      "wear=trousers mood=proud pose=left with=axe cloth=red trim=dark build=1.12"}},
    {"陈宫",
     {"round fur=f8faff muzzle=point beak=58586c rings=dce6f4 spots=9ca4b8 eyes=ffd030",
      "wear=robe mood=calm pose=present hold=📖 cloth=red trim=dark hat=cap"}},
    {"纪灵",
     {"long fur=a890b8 pale=d8a8b8 ears=small muzzle=hippo",
      "mood=fierce hold=trident cloth=brown trim=yellow metal=gold build=1.24"}},
    {"侯成",
     {"round fur=847494 pale=b8a8c0 muzzle=star",
      "wear=tunic mood=happy pose=present hold=🏮 with=copper-key cloth=red trim=dark hat=hood"}},
    {"刘繇",
     {"long fur=b88450 pale=d0a070 ears=small muzzle=large",
      "wear=robe mood=calm pose=present hold=cup cloth=cyan trim=yellow hat=🍊"}},
    {"严白虎",
     {"fluffy fur=f4f6fc pale=ffffff ears=round muzzle=small cheeks=ffffff stripes=3c3c4c eyes=38a0f8",
      "wear=trousers mood=roaring pose=left with=axe cloth=cyan trim=white hat=crown cape=white build=1.14"}},
    {"王朗",
     {"bird fur=fffaf4 muzzle=pouch beak=ff9c48 eyes=5890c0",
      "wear=robe mood=old pose=present with=📜 cloth=cyan trim=dark hat=cap"}},
    {"许贡门客",
     {"heart fur=a4d850 antennae=6c9c30 muzzle=fangs eyes=e85838",
      "wear=tunic mood=fierce pose=aim hold=bow back=quiver cloth=dark trim=green"}},
    // The generals of Cao Cao
    {"于禁",
     {"round fur=2c5c64 muzzle=fangs mandibles=1c4450 eyes=f0b030",
      "mood=fierce hold=spear cloth=blue trim=white metal=silver cape=blue"}},
    {"司马徽",
     {"bird fur=fcfcfa cap=e83828 muzzle=straight beak=8c8c74 eyes=c86820",
      "wear=robe mood=old hold=green-staff cloth=white trim=dark beard=f4f4f8"}},
    {"文聘",
     {"round fur=b07860 pale=f4d8c0 muzzle=walrus tear=70d0ff",
      "mood=old hold=spear cloth=cyan trim=blue build=1.14"}},
    {"曹纯",
     {"bird fur=5c6c90 cheeks=fffaf0 streaks=404c6c muzzle=hook beak=ffc838",
      "mood=fierce pose=thrust hold=spear cloth=blue trim=yellow cape=yellow"}},
    {"淳于导",
     {"round fur=8c7468 pale=d8bca0 ears=small muzzle=tube blaze=443834",
      "mood=brave pose=cast with=sabre cloth=blue trim=brown back=sacks"}},
    {"夏侯恩",
     {"dome fur=3870c0 muzzle=sword beak=a8c0e0 belly=f4fcff fin=2c58a8 eyes=f0b030",
      "mood=proud pose=raise hold=sword cloth=blue trim=cyan metal=silver cape=white"}},
    {"晏明",
     {"round fur=f0b058 pale=ffe0a8 muzzle=dinosaur horn=fff8e8 browhorns=fff8e8 frill=d85838 eyes=38a048",
      "mood=fierce pose=thrust hold=trident cloth=blue trim=red"}},
    {"蔡中",
     {"wide fur=38c098 stalks=f8c040 muzzle=tongue fin=f8a040 slits=1",
      "mood=happy pose=present hold=🏳️ with=sabre cloth=green trim=pink"}},
    {"毛玠",
     {"long fur=f8cc68 pale=fff0d0 ears=side ossicones=a86030 muzzle=narrow spots=b86c34",
      "wear=robe mood=calm pose=present hold=📜 with=gourd cloth=blue trim=white"}},
    {"焦触",
     {"wide fur=6c5c98 muzzle=jaws lure=ffe060 eyes=58d8e8",
      "wear=tunic mood=brave pose=present hold=sabre with=🛶 cloth=blue trim=orange"}},
    // Guardians of treasures
    {"冰窟宝藏",
     {"round fur=e8f4ff ears=ape pale=a8c8ec muzzle=ape face=a8c8ec tuft=e8f4ff eyes=3078e8",
      "wear=trousers mood=roaring pose=twin cloth=blue trim=cyan build=1.3"}},
    {"熔岩宝藏",
     {"wide fur=483c48 belly=ff7828 spots=ffb030 flames=ff9028 muzzle=smile eyes=ffd030",
      "wear=trousers mood=fierce pose=raise hold=torch cloth=red trim=orange build=1.1"}},
    {"龙穴宝藏",
     {"fluffy fur=f8c030 pale=fff4c0 dragonhorns=fff8e8 muzzle=dragon fins=e84830 eyes=e03020 slits=1",
      "mood=proud hold=halberd cloth=red trim=yellow metal=gold cape=red"}},
    // ---- The player's general, as a woman and as a man
    // 新手. They have the heads of the 猛将 below, whom the player sees when he creates his general.
    {"👩",
     {"girl fur=ffdcc4 parted=30222c ponytail=30222c eyes=d84830 muzzle=girl",
      "wear=tunic mood=sweet pose=present hold=sabre with=rattan-shield cloth=orange trim=green hat=🌼"}},
    {"👨",
     {"man fur=ffcca0 pale=f0a880 crop=30222c topknot=30222c ears=man eyes=c05020 muzzle=man",
      "wear=tunic pose=present hold=sabre with=rattan-shield cloth=orange trim=green hat=band"}},
    // 猛将
    {"👸",
     {"girl fur=ffdcc4 parted=30222c ponytail=30222c eyes=d84830 muzzle=girl",
      "cloth=red mood=bold hold=spear hat=plumes trim=purple cape=purple"}},
    {"🤴",
     {"man fur=ffcca0 pale=f0a880 crop=30222c ears=man eyes=c05020 muzzle=man",
      "cloth=red hold=halberd hat=wings trim=purple cape=purple metal=gold"}},
    // 方士
    {"🧙‍♀️",
     {"girl fur=ffe4d8 fringe=e4e6f4 tresses=e4e6f4 eyes=8050e0 muzzle=girl",
      "wear=robe mood=sweet hold=staff with=📖 cloth=blue trim=purple hat=phoenix"}},
    {"🧙‍♂️",
     {"man fur=ffd8bc pale=f0b090 parted=f0f0f8 moustache=f0f0f8 ears=man eyes=5070e0 muzzle=man",
      "wear=robe mood=old hold=staff with=📖 cloth=blue trim=purple hat=lotus beard=f0f0f8"}},
    // 军师
    {"🧝‍♀️",
     {"girl fur=ffe0cc hair=284038 loops=284038 eyes=30a878 muzzle=girl",
      "wear=robe mood=sweet pose=advise hold=feather-fan with=📜 cloth=green trim=white hat=🪷"}},
    {"🧝‍♂️",
     {"man fur=ffdcbc pale=f4b494 parted=2c2430 goatee=2c2430 ears=man eyes=309868 muzzle=man",
      "wear=robe mood=calm pose=advise hold=feather-fan with=📜 cloth=green trim=dark hat=cap"}},
    // A black horse
    {"🏇", {"long fur=6c5860 pale=c8b0a8 ears=upright muzzle=large mane=302428", ""}},
    // The head of bronze on the furnace of the smithy
    {"bronze-dragon",
     {"fluffy fur=b07c38 pale=e0b468 dragonhorns=f4dca0 muzzle=dragon fins=d49434 eyes=ffb030 slits=1", ""}},
    // ---- People of the activities. Their clothes are in the catalogue.
    {"💁‍♀️", {"girl fur=ffdcc4 fringe=50303c buns=50303c eyes=a85c28 muzzle=girl", ""}},
    {"🐶", {"round fur=f0b878 pale=fff8f0 ears=floppy earfur=a86840 muzzle=small", ""}},
    {"🐭", {"fluffy fur=b4bcc8 pale=ffc0c4 ears=mouse muzzle=tiny whiskers=3c3438", ""}},
    {"🐮", {"long fur=fcf8f4 pale=ffc8b8 ears=side bullhorns=e8d8b0 muzzle=large patch=483c40", ""}},
    {"🐹", {"round fur=f0a860 pale=fff8f0 ears=small muzzle=teeth cheeks=fff8f0", ""}},
    {"🐱", {"fluffy fur=fff0dc pale=ffc0b8 ears=cat muzzle=tiny stripes=f0b060 eyes=50b070", ""}},
    {"🐷", {"round fur=ffc0c0 pale=ff98a0 ears=cat muzzle=snout", ""}},
    {"🐔", {"bird fur=fffaf4 muzzle=cone beak=ffb830 comb=f03830", ""}},
};

// Splits both texts of a row into words and checks the clothes before it builds the Character. The
// check is on names alone: "cloth=green" passes because "cloth" is known, whatever stands after
// the '='. The order of the words and a word that is left out do not matter to it either. Words of
// the head are not compared with a list here, so a new part of a head needs no change in this
// function, whereas a new word for clothes must first be added to CLOTHES_WORDS.
Character readDescription(const Description& description) {
    // Split once and kept in a variable, because the words are needed twice: for the check below
    // and for the Character. An empty text has to come out as no words at all. The loop then does
    // nothing and the character gets no clothes, as with 🏇 and 🐶. A single empty word would not
    // do, since it is not in CLOTHES_WORDS and would raise the error.
    const std::vector<std::string> clothes = wordsOf(description.clothes);
    // The name of a word is what stands before its first '='. For "hold=spear", find() returns 4
    // and substr(0, 4) gives "hold", which is known. For "colour=green" it gives "colour", which
    // is not, and the error quotes the whole word so that it can be searched for in the table. A
    // word without '=' makes find() return npos, and substr(0, npos) is then the entire word, so a
    // bare "mood" passes as well. The first unknown word ends the reading, and further ones come
    // to light only after it is corrected.
    for (const std::string& word : clothes)
        if (!CLOTHES_WORDS.contains(word.substr(0, word.find('='))))
            throw std::runtime_error("clothes do not have this word: " + word);
    // Reached only if all words of the clothes are known. The order is the same as in Description,
    // the head first and the clothes second, and the two must not change places: both are of type
    // Arguments, so the compiler would not notice. The words of the head include the leading
    // shape, which has no '='. For 🦎 the head is passed on as "wide", "fur=70c040",
    // "muzzle=tongue", "scales=388828" and "slits=1".
    return {Arguments(wordsOf(description.head)), Arguments(clothes)};
}

// Gives access to the map from names to characters and builds it when it is first needed. The
// reference refers to the same map at each call, so iterators from one call can be compared with
// end() from another, as characterOf() does. Nothing is added or removed after the map is built,
// hence references to its characters stay valid until the static objects are destroyed at the end
// of the program.
const std::map<std::string, Character>& characters() {
    // A static variable in a function is initialised when control first reaches it, and C++ makes
    // other threads wait until that is done, so the table is read once without a lock of our own.
    // The lambda is called on the spot, which lets a loop fill the map although the map itself is
    // const. If the lambda throws, the variable counts as not initialised, and the next call reads
    // the table again and meets the same error. A mistake in one row therefore blocks the lookup
    // of all names, not just of its own.
    static const std::map<std::string, Character> CHARACTERS = [] {
        // Inside the lambda this name hides the function characters(). The function must not be
        // called from here, nor from anything the lambda calls, because entering the
        // initialisation of a static variable again while it is still running is undefined
        // behaviour. The map is sorted by the bytes of the names, so the order of the rows and
        // their grouping under headings have no effect on a lookup.
        std::map<std::string, Character> characters;
        // The binding is by reference, so no row is copied; `name` is still a plain pointer, and
        // emplace() makes the std::string that serves as the key. When the key already exists,
        // emplace() leaves the first character in place and returns false in `second`, which is
        // turned into an error here. Otherwise a second row for 🐻 would be dropped without a word.
        // The description is read before emplace() runs, so an unknown word in a repeated row is
        // reported ahead of the repetition. The message starts with a std::string because two C
        // strings cannot be joined with '+'.
        for (const auto& [name, description] : DESCRIPTIONS)
            if (!characters.emplace(name, readDescription(description)).second)
                throw std::runtime_error(std::string("two characters are called ") + name);
        // Hands the finished map over to CHARACTERS without copying the characters: a local
        // variable that is returned by its plain name is either built directly in its destination
        // or moved there. This line is reached only after all rows have been read and found to
        // have different names, so callers do not get to see a map that is filled halfway.
        return characters;
    }();
    // Returns a reference to the static map, not a copy. That is what allows characterOf() to pass
    // on a reference to a character inside it. If the return type became a plain std::map, each
    // call would copy the whole table, and that reference would point into a copy that is already
    // gone.
    return CHARACTERS;
}

}  // namespace

bool isCharacter(const std::string& name) {
    return characters().contains(name);
}

// Finds the character with this name, or returns a common substitute if the table has no such row,
// so a caller can pass any emoji without asking isCharacter() first. The result is a reference to
// an object with static lifetime, either in the map or UNKNOWN. The caller may keep it after the
// call and does not have to free it. `name` is used for the search alone and need not outlive the
// call.
const Character& characterOf(const std::string& name) {
    // Has a head of the single word "emoji", the keyword for a head that is drawn as an emoji, and
    // no clothes. It is one object shared by all names that are not in the table, so it says
    // nothing about which name was asked for; a caller that wants to draw that emoji must hold on
    // to the name itself. It has to be static, because a reference to it leaves the function. It
    // is built directly from its words and does not pass through readDescription().
    static const Character UNKNOWN{Arguments({"emoji"}), {}};
    // One search serves both the question whether the name exists and the access to its character.
    // Calling isCharacter() and then looking the name up would search the map twice. The map is
    // const, so the iterator gives access only for reading, and a caller cannot change a character
    // that others share.
    const auto found = characters().find(name);
    // The comparison with end() must come first, because an iterator at the end refers to no
    // character and must not be dereferenced. Both branches name existing const Character objects,
    // so the conditional expression refers to one of them and makes no copy. This matters for the
    // returned reference: if one branch were a temporary, such as a Character built in place of
    // UNKNOWN, the whole expression would become a temporary too, and the caller would get a
    // reference to an object that is destroyed on return.
    return found == characters().end() ? UNKNOWN : found->second;
}

}  // namespace painter
