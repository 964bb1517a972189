using Zuno.Tables;
using static Zuno.Game.TableQueries;

namespace Zuno.Game;

/// <summary>Questions about characters, their sets, skills and tiers.</summary>
public static class CharacterQueries
{
    const string UnknownCharType = "QY";
    const float SkillValueUnit = 10000;
    const int MostBreaks = 10;

    extension(MasterData data)
    {
        /// <summary>The characters in play, in table order. The list is shared: copy it before changing it.</summary>
        public List<CharInfoData> GetCharInfoDataList()
        {
            var list = data.list_CharInfoData;
            if (list.Count == 0)
                list.AddRange(data.charInfoData.Values.Where(static row => row.active == 1));
            return list;
        }

        /// <summary>The characters in play that belong to a set.</summary>
        public List<CharInfoData> GetCharInfoDataCollection(string setId) =>
            data.GetCharInfoDataList().FindAll(row => row.setid == setId);

        /// <summary>The character with that code, in play or not.</summary>
        public CharInfoData? GetCharInfoData(string? charCode) => Row(data.charInfoData, charCode);

        public string GetCharType(string charCode) =>
            data.GetCharInfoDataList().Find(row => row.charcode == charCode)?.chartype ?? UnknownCharType;

        /// <summary>The set effects in play, each with the tier of its set's last character. The list is shared.</summary>
        public List<SetEffectData> getSetEffectData()
        {
            var list = data.list_SetEffectData;
            if (list.Count > 0)
                return list;
            foreach (var row in data.setEffectData.Values)
            {
                if (row.settype == 0 || row.active != 1)
                    continue;
                if (data.GetCharInfoDataCollection(row.setid) is not [.., var last])
                    continue;
                row.tier = last.tier;
                list.Add(row);
            }
            return list;
        }

        public SetEffectData? getSetEffectData(string setId) => data.getSetEffectData().Find(row => row.setid == setId);

        /// <summary>Writes into the label what a character's skill does after that many limit breaks.</summary>
        public void setSkillData(ZNLabel label, string charCode, int breakCount)
        {
            if (data.GetCharInfoData(charCode) is not { } row || breakCount is < 0 or > MostBreaks)
                return;
            var (first, second) = row.GetSkillValueBySkillLevel(breakCount);
            label.Format(row.skillcode + "_DESC", first / SkillValueUnit, second / SkillValueUnit);
        }

        public string? GetCharacterSkillString2(string skillCode) => data.Skill(skillCode)?.string2;

        public int GetCharacterSkillOrder(string skillCode) => data.Skill(skillCode)?.skillorder ?? -1;

        /// <summary>The icon's sprite name.</summary>
        public string GetCharacterSkillIcon(string skillCode) => data.Skill(skillCode)?.icn ?? "";

        public int GetBasicCharIconLocalScale(string charType) => data.Basic(charType)?.iconlocalscale ?? 0;

        public int GetBasicCharLocalScaleRatio(string charType) => data.Basic(charType)?.localscaleratio ?? 100;

        public int GetBasicCharCollectionScale(string charType) => data.Basic(charType)?.collectionscale ?? 100;

        public int GetBasicCharCollectionY(string charType) => data.Basic(charType)?.collectiony ?? 0;

        SkillData? Skill(string? skillCode) => Row(data.charSkillData, skillCode);

        CharBasicData? Basic(string charType) => data.charBasicData.Find(row => row.chartype == charType);
    }
}
