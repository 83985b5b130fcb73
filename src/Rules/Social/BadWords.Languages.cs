namespace Rules;

// The words of the other languages. Each counts only for players who use that language, since many are harmless in another one.
public static partial class BadWords
{
    /// <param name="Anywhere">Unmistakable wherever they stand in a word.</param>
    /// <param name="Alone">Parts of harmless words, or such words themselves with an ending.</param>
    sealed record WordList(string[] Anywhere, HashSet<string> Alone);

    /// <summary>By the English name of the language.</summary>
    static readonly Dictionary<string, WordList> languages = new()
    {
        ["German"] = new(
            [
                "arschloch",
                "arschlöch",
                "fotze",
                "gefickt",
                "hurensohn",
                "hurensöhn",
                "kanake",
                "missgeburt",
                "nutte",
                "scheiss",
                "scheiß",
                "schlampe",
                "schwuchtel",
                "wichser",
            ],
            ["arsch", "fick", "ficken", "ficker", "fickt", "hure", "huren", "spast", "spasti", "titten", "wichsen"]
        ),
        ["French"] = new(
            ["connard", "connasse", "encul", "enfoiré", "enfoire", "putain", "salope", "tapette"],
            [
                "batard",
                "batards",
                "bâtard",
                "bâtards",
                "bite",
                "bites",
                "chier",
                "couilles",
                "fdp",
                "merde",
                "niquer",
                "ntm",
                "pd",
                "pédé",
                "pédés",
                "pute",
                "putes",
            ]
        ),
        ["Spanish"] = new(
            ["cabron", "cabrón", "chingad", "gilipoll", "hijueput", "malparid", "maricon", "maricón", "pendej"],
            [
                "chingar",
                "coño",
                "culo",
                "follar",
                "hdp",
                "joder",
                "mierda",
                "polla",
                "pollas",
                "puta",
                "putas",
                "puto",
                "putos",
                "verga",
                "zorra",
            ]
        ),
        ["Portuguese"] = new(
            ["arrombad", "buceta", "caralh", "cuzao", "cuzão", "filhadaput", "punheta"],
            ["cu", "fdp", "foda", "fodase", "foder", "merda", "piroca", "porra", "pqp", "puta", "putas", "viado", "vsf"]
        ),
        ["Italian"] = new(
            ["bocchin", "coglion", "frocio", "minchia", "porcodio", "puttan", "stronz", "vaffancul"],
            ["cazzata", "cazzi", "cazzo", "culo", "fica", "figa", "merda", "merde", "troia", "troie", "zoccola"]
        ),
        ["Polish"] = new(
            ["chuj", "jeban", "kurwa", "kurwy", "pierdol", "pizda", "skurw", "spierd", "wkurw", "zajeb"],
            ["ciota", "cipa", "cwel", "dupa", "gowno", "gówno", "huj", "jebac", "jebać", "suka"]
        ),
        ["Russian"] = new(
            ["бляд", "гандон", "долбоеб", "долбоёб", "залуп", "мудак", "мудил", "пидар", "пидор", "пизд", "ублюд", "шлюх"],
            [
                "бля",
                "ебал",
                "ебать",
                "ебет",
                "ебёт",
                "еблан",
                "заебал",
                "заебись",
                "нахуй",
                "похуй",
                "сука",
                "суки",
                "уебок",
                "уёбок",
                "хуево",
                "хуёво",
                "хуй",
                "хуйня",
                "хуя",
            ]
        ),
        ["Japanese"] = new(
            [
                "おまんこ",
                "キチガイ",
                "きちがい",
                "くそったれ",
                "クソ野郎",
                "セックス",
                "ちんこ",
                "ちんぽ",
                "ファック",
                "まんこ",
                "やりまん",
                "ヤリマン",
                "レイプ",
                "強姦",
                "死ね",
                "氏ね",
            ],
            []
        ),
        ["Korean"] = new(
            ["강간", "개새끼", "니미", "미친년", "미친놈", "병신", "섹스", "썅", "씨발", "엠창", "좆", "지랄", "창녀", "ㅅㅂ", "ㅆㅂ"],
            ["시발", "ㅂㅅ"]
        ),
        ["Chinese"] = new(
            [
                "他妈的",
                "你妈逼",
                "傻屄",
                "傻逼",
                "去死",
                "妈逼",
                "婊子",
                "强奸",
                "操你",
                "操他",
                "狗日的",
                "王八蛋",
                "肏",
                "草泥马",
                "贱人",
                "鸡巴",
            ],
            []
        ),
    };
}
