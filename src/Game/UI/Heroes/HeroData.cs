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
        UserHeroData = User.Hero.GetHero(ownerHeroId)!;
        GameHeroData = Tables.GetHeroData(UserHeroData.EHeroID)!;
        GameSolderData = Tables.GetSolderData(GameHeroData.ESoldierID)!;
        GameSolderTitle = Tables.GetSolderTitleData(UserHeroData.ESoldierTitleID);
        GameSkillData = Tables.GetSkillData(GameHeroData.ESkillID);
        GameSkillTypeData = GameSkillData is null ? null : Tables.GetSkillType(GameSkillData.ESkillTypeID);
        UserItemList = User.Item.GetOwnerHeroItem(ownerHeroId);
    }
}
