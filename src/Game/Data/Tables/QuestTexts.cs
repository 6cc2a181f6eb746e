namespace Tamberlow.Data;

public static class QuestTexts
{
    /// <summary>Writes the quest's name and what is to be done.</summary>
    public static void SetQuestLabels(this VoGdQuest quest, Label _lbName, Label _lbDesc)
    {
        var (name, task) = quest.GetTexts();
        if (name.Length + task.Length > 0)
        {
            _lbName.Text = name;
            _lbDesc.Text = task;
        }
    }

    /// <summary>The quest's name and what is to be done; nothing for kinds that have no texts.</summary>
    public static (string Name, string Task) GetTexts(this VoGdQuest quest)
    {
        var isBasic = quest.GetEQuestTypeID() is 0 or 1;
        if (!isBasic && quest.EQuestTypeID != 2)
            return ("", "");
        var kind = isBasic ? "BASIC" : "DAILY";
        var name = L10N.GetLang($"UI_QUEST_{kind}_NAME_{quest.EQuestGroupID:D4}");
        var task = L10N.GetLang($"UI_QUEST_{kind}_DESP_{quest.EQuestGroupID:D4}");
        if (isBasic && quest.EQuestGroupID == 1)
            name = CommonUtil.ConvTagMsgSafe(name, DaoUdBuilding.GetBuildingName(quest.TargetID));
        return (name, CommonUtil.ConvTagMsgSafe(task, isBasic ? Target(quest) : [CommonUtil.ConvNumToStrOnlyComma(quest.TargetCount)]));
    }

    /// <summary>What the city clerk has to say about a mission of the story; nothing about others.</summary>
    public static string GetRemark(this VoGdQuest quest) =>
        quest.GetEQuestTypeID() == 0 ? L10N.GetLang($"UI_STORY_{quest.EQuestGroupID}_{(quest.TargetID > 0 ? quest.TargetID : quest.TargetCount)}") : "";

    /// <summary>What stands in the description of a basic quest; nothing for a city that nobody holds.</summary>
    static object[] Target(VoGdQuest quest) =>
        quest.EQuestGroupID switch
        {
            1 => [DaoUdBuilding.GetBuildingName(quest.TargetID), quest.TargetCount],
            15 => [L10N.GetLang(Tables.GetPlayerTitleData(quest.TargetCount)?.Name)],
            20 => Tables.GetLastArmyData(quest.TargetCount) is { } army ? [L10N.GetLang(army.Name), NameOfCity(quest.TargetCount)] : [],
            31 => [quest.TargetCount / 60],
            _ => [CommonUtil.ConvNumToStrOnlyComma(quest.TargetCount)],
        };

    /// <summary>The last lands have numbers of their own, but the names of the places that they lie in.</summary>
    static string NameOfCity(int city) =>
        L10N.GetLang($"MAP_{city:D4}_NAME") is { Length: > 0 } name ? name : L10N.GetLang(Tables.GetBattleCity(city)?.Name);
}
