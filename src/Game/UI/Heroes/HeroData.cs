namespace Tamberlow.UI;

/// <summary>Everything that is known of one of the player's heroes.</summary>
public sealed class HeroData
{
    public VoGdHero GameHeroData;

    /// <summary>The soldiers that the hero was born to lead, whoever follows now.</summary>
    public VoGdSoldier GameSolderData;
    public VoGdSoldierTitle? GameSolderTitle;
    public VoGdSkill? GameSkillData;
    public VoGdSkillType? GameSkillTypeData;
    public List<VoUdItem> UserItemList;
    public BattleHeroData? BattleHeroData;
    public VoUdHero UserHeroData;

    public HeroData(double ownerHeroId)
    {
        var (tables, user) = (GameDataManager.GetInstance(), UserDataManager.GetInstance());
        UserHeroData = user.Hero.GetHero(ownerHeroId)!;
        GameHeroData = tables.GetHeroData(UserHeroData.EHeroID)!;
        GameSolderData = tables.GetSolderData(GameHeroData.ESoldierID)!;
        GameSolderTitle = tables.GetSolderTitleData(UserHeroData.ESoldierTitleID);
        GameSkillData = tables.GetSkillData(GameHeroData.ESkillID);
        GameSkillTypeData = GameSkillData is null ? null : tables.GetSkillType(GameSkillData.ESkillTypeID);
        UserItemList = user.Item.GetOwnerHeroItem(ownerHeroId);
    }
}
