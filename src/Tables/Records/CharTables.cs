namespace Zuno.Tables;

/// <summary>A costume of a friend: its set, skill and skill values after 0 to 10 limit breaks, in ten-thousandths.</summary>
public sealed class CharInfoData
{
    /// <summary>Skill values are stored in ten-thousandths.</summary>
    const int SkillValueScale = 10_000;

    const string LoginSkill = "ATTENDANCE_";

    public string charcode;
    public int tier;
    public string charname;
    public int charorder;
    public string chartype;
    public int active;
    public int gacha;
    public string setid;
    public string upgradecode;
    public string skillname;
    public string skillcode;
    public int getstage;
    public int skillprobvalue;
    public int skillprobstep;
    public int skillvalue_1, skillvalue_2;
    public int skill1value_1, skill1value_2, skill2value_1, skill2value_2;
    public int skill3value_1, skill3value_2, skill4value_1, skill4value_2;
    public int skill5value_1, skill5value_2, skill6value_1, skill6value_2;
    public int skill7value_1, skill7value_2, skill8value_1, skill8value_2;
    public int skill9value_1, skill9value_2, skill10value_1, skill10value_2;
    public int skill11value_1, skill11value_2;

    /// <summary>The text key of the friend's name.</summary>
    public string getMainCharName() => "COM_" + chartype;

    public bool HasSkill => skillcode != "NONE_SKILL";

    public bool isCoinSkill() => charcode == "bonus_coin";

    public bool isScoreSkill() => charcode == "bonus_score";

    /// <summary>The skill's values after this many limit breaks; 0 outside 0 to 10.</summary>
    public (int First, int Second) GetSkillValueBySkillLevel(int breakCount) => breakCount switch
    {
        0 => (skill1value_1, skill1value_2),
        1 => (skill2value_1, skill2value_2),
        2 => (skill3value_1, skill3value_2),
        3 => (skill4value_1, skill4value_2),
        4 => (skill5value_1, skill5value_2),
        5 => (skill6value_1, skill6value_2),
        6 => (skill7value_1, skill7value_2),
        7 => (skill8value_1, skill8value_2),
        8 => (skill9value_1, skill9value_2),
        9 => (skill10value_1, skill10value_2),
        10 => (skill11value_1, skill11value_2),
        _ => default,
    };

    /// <summary>The booster that the skill may bring at a login, how many of it, and the chance; null for other skills.</summary>
    public (string Booster, int Count, int Percent)? LoginGift(int breakCount) =>
        skillcode.StartsWith(LoginSkill, StringComparison.Ordinal) && GetSkillValueBySkillLevel(breakCount) is var (chance, count)
            ? (skillcode[LoginSkill.Length..], count / SkillValueScale, chance / SkillValueScale)
            : null;

    /// <summary>The percent that the skill adds to the coins of a won stage when it fires.</summary>
    public int ClearCoinPercent(int breakCount) => skillcode == "CLEAR_GET_COIN" ? GetSkillValueBySkillLevel(breakCount).Second / SkillValueScale : 0;
}

/// <summary>A tier of characters: level cap, bonuses and what a limit break costs.</summary>
public sealed class GradeData
{
    public int type;
    public int lmtlvl;
    public int basicbonus;
    public int lvlupbonus;
    public int getexp;
    public int getcoin;
    public int limitcount;
    public int maxlvrise;
    public int getamethyst;
    public int reqgradeupcoin;
    public int maxlvcoin_1, maxlvcoin_2, maxlvcoin_3, maxlvcoin_4, maxlvcoin_5;
    public int maxlvcoin_6, maxlvcoin_7, maxlvcoin_8, maxlvcoin_9, maxlvcoin_10;
    public int fc_churros_ratio;
    public int fc_churros_rise;
    public int fc_addturn;
    public string fc_churros_string;

    /// <summary>The percent that a character of this tier adds to a score.</summary>
    public float ScoreBonus(int level) => basicbonus / 10000f + (level - 1) * (lvlupbonus / 10000f);

    /// <summary>The coins for limit break 1 to 10; 0 for any other number.</summary>
    public int GetBreakCost(int tier) => tier switch
    {
        1 => maxlvcoin_1,
        2 => maxlvcoin_2,
        3 => maxlvcoin_3,
        4 => maxlvcoin_4,
        5 => maxlvcoin_5,
        6 => maxlvcoin_6,
        7 => maxlvcoin_7,
        8 => maxlvcoin_8,
        9 => maxlvcoin_9,
        10 => maxlvcoin_10,
        _ => 0,
    };
}

/// <summary>How large a kind of friend is drawn.</summary>
public sealed class CharBasicData
{
    public string chartype;
    public int iconlocalscale;
    public int localscaleratio;
    public int collectionscale;
    public int collectiony;
}

/// <summary>The experience that one level takes, by tier.</summary>
public sealed class ExpData
{
    public int lvl;
    public int TIER1, TIER2, TIER3, TIER4, TIER5;
}

/// <summary>A skill with its place in lists, texts and icon.</summary>
public sealed class SkillData
{
    public string skillcode;
    public int skillorder;
    public string string1, string2;
    public string icn;
}

/// <summary>What a complete set of characters gives.</summary>
public sealed class SetEffectData
{
    public string setid;
    public string setname;
    public int active;
    public int setorder;
    public string stringkey;
    public string skillcode;
    public int seteffectvalue_1, seteffectvalue_2;
    public int tier;
    public int settype;
    public string seteffectcode;
}

/// <summary>What characters of a tier bring beside their level.</summary>
public sealed class CharTierData
{
    public string type;
    public int matchbonus;
    public int up_starpoint;
    public int ex_starpoint;
    public int ex_coin;
}
