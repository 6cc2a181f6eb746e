namespace Tamberlow.UI;

/// <summary>The next useful thing to do for a hero, and where it is done.</summary>
public sealed record HeroStep(string Icon, string Text, BuildingIdx Building, string Page)
{
    static readonly HeroStep
        Place = new("Button_EditFormation", "UI_HERO_STEP_PLACE", BuildingIdx.Barracks, nameof(FormationTab)),
        Train = new("icon_TrainingLvlup", "UI_HERO_STEP_TRAIN", BuildingIdx.TrainingSchool1, nameof(VTrainingTab)),
        Equip = new("icon_statATK", "UI_HERO_STEP_EQUIP", BuildingIdx.Armory, "ItemListPanel");

    /// <summary>Where the heroes stand in battle, from the first one on.</summary>
    public static HeroStep LineUp => Place;

    /// <summary>Whether the line-up has room for a hero who is not in it.</summary>
    public static bool CanPlace => User.Hero.GetAllActiveHeros().Exists(CanBePlaced);

    /// <summary>Whether something lies in the bag that would suit somebody.</summary>
    public static bool CanDress => CanEquip && User.Hero.GetAllActiveHeros().Exists(CanWearMore);

    /// <summary>Where they learn; nothing as long as there is no school.</summary>
    public static HeroStep? School => Train.IsPossible ? Train : null;

    /// <summary>Whether there is a place where heroes are given what they wear.</summary>
    public static bool CanEquip => Equip.IsPossible;

    bool IsPossible => User.Building.GetBuildingLevel(Building) > 0;

    public static HeroStep? Of(VoUdHero hero) =>
        Place.IsPossible && CanBePlaced(hero) ? Place
        : Train.IsPossible && CanTrain(hero) ? Train
        : Equip.IsPossible && CanWearMore(hero) ? Equip
        : null;

    /// <summary>Shows the hero who was chosen last with all that he wears.</summary>
    public static void OpenEquipment() => Equip.GoThere();

    /// <summary>Opens the building where it is done.</summary>
    public void GoThere()
    {
        var tab = Tables.GetIdxToBuildingData((int)Building)?.tabInfo.Find(tab => tab.TapNames.Contains(Page));
        VMLargePopup.Instance?.OpenLargePopup((int)Building, tab?.Name ?? "", false, "");
    }

    static bool CanBePlaced(VoUdHero hero) =>
        User.BattleFormation.GetSelectedBattlePreset() is { } lineUp && lineUp.GetHeroPosition(hero.OwnerHeroID) < 0
        && lineUp.GetOwnerHeros().Length < Tables.GetBattlePresetData(lineUp.presetID)?.GetSlots(User.Building.GetBuildingLevel(BuildingIdx.Lab));

    /// <summary>Whether lessons would help the hero, and a place is free for him.</summary>
    public static bool CanTrain(VoUdHero hero) =>
        hero.ETrainingTypeID < 1 && hero.Level < User.Player.GetLevel() && User.Hero.GetCountTrainHero() < User.Player.GetMaxHeroTrainingCount();

    static bool CanWearMore(VoUdHero hero) => SuitingThings(hero).Any();

    /// <summary>
    /// What lies in the bag for a place where the hero wears nothing, or worse. It is the city that must be old enough.
    /// </summary>
    public static IEnumerable<VoUdItem> SuitingThings(VoUdHero hero)
    {
        var worn = new Dictionary<int, VoUdItem>();
        var blow = BlowOf(hero);
        foreach (var item in User.Item.GetOwnerHeroItem(hero.OwnerHeroID))
            worn[item.Part?.EPartsTypeID ?? 0] = item;
        return User.Item.dictItemByOwner.Values.Where(item => item is { OwnerHeroID: <= 0, Part: { IsComposition: not 1 } part }
            && part.WearLevel <= User.Player.GetLevel() && (!worn.TryGetValue(part.EPartsTypeID, out var now) || IsSurelyBetter(item, now, blow)));
    }

    /// <summary>What the hero's soldiers strike: no dagger helps an archer.</summary>
    public static Enums.StatType BlowOf(VoUdHero hero) => Tables.GetSolderData(hero.ESoldierID)?.Blow ?? Enums.StatType.NormalAttack;

    /// <summary>Whether a weapon is one for the hero's soldiers; all else is for everybody.</summary>
    public static bool CanStrikeWith(VoUdHero hero, VoUdItem item) =>
        item.Part is not { } part || part.EPartsTypeID != (int)Enums.ItemPartType.Weapon || part.MainEItemStatTypeID == (int)BlowOf(hero);

    /// <summary>Nobody is told to give up gems or the effect of a set.</summary>
    static bool IsSurelyBetter(VoUdItem item, VoUdItem worn, Enums.StatType blow)
    {
        var part = item.Part!;
        var old = worn.Part!;
        var isAlike = (part.MainEItemStatTypeID, part.SubEItemStatTypeID) == (old.MainEItemStatTypeID, old.SubEItemStatTypeID);
        var isRight = part.MainEItemStatTypeID == (int)blow && old.MainEItemStatTypeID != (int)blow;
        return (isAlike ? item.MainStat > worn.MainStat && item.SubStat >= worn.SubStat : isRight && item.GetWorth(blow) > worn.GetWorth(blow))
            && part.EGradeID >= old.EGradeID && !worn.EJewelryID.Any(gem => gem > 0)
            && (part.ESetItemID == old.ESetItemID || User.GetCheckSetItemWearNumber(worn.OwnerHeroID, old.ESetItemID) < 2);
    }
}
