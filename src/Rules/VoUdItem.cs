namespace Tamberlow.Data;

/// <summary>An item that the player owns.</summary>
public sealed class VoUdItem
{
    public const int Sockets = 4, Abilities = 3;

    /// <summary>The hero that wears the item is 0 for none.</summary>
    public double OwnerItemID, OwnerHeroID;

    /// <summary>The kind is one of <see cref="Enums.ItemType"/>.</summary>
    public int EItemID, EItemTypeID;

    /// <summary>The row of equipment or of a piece of it. Anything else has none, though its id may be found among them.</summary>
    public VoGdPartsItem? Part => EItemTypeID == (int)ItemType.PartsItem ? Tables.GetPartItemData(EItemID) : null;

    public int Level, MainStat, SubStat, Count;

    /// <summary>Temporary items lie in the store and are never worn.</summary>
    public int IsTempItem, RemainTime;

    /// <summary>The jewel in each socket; 0 for an open socket, less for a locked one.</summary>
    public int[] EJewelryID = new int[Sockets];

    public VoGdItemAddAbilityType? ability1, ability2, ability3;
    public double AbilityValue1, AbilityValue2, AbilityValue3;

    /// <summary>The jewel in a socket from 1 to 4.</summary>
    public int GetEJewelryID(int socket) => EJewelryID[socket - 1];

    public void SetEJewelryID(int socket, int jewelId)
    {
        if (EJewelryID.Holds(socket - 1))
            EJewelryID[socket - 1] = jewelId;
    }

    public VoGdItemAddAbilityType? GetAddAbility(int index) => index switch
    {
        1 => ability1,
        2 => ability2,
        3 => ability3,
        _ => null,
    };

    public double GetAddAbilityValue(int index) => index switch
    {
        1 => AbilityValue1,
        2 => AbilityValue2,
        3 => AbilityValue3,
        _ => -1,
    };

    public void SetAddAbility(int index, int abilityTypeId, double value) =>
        SetAddAbility(index, Tables.GetEItemAbilityTypeData(abilityTypeId), value);

    public void SetAddAbility(int index, VoGdItemAddAbilityType? ability, double value)
    {
        switch (index)
        {
            case 1:
                ability1 = ability;
                AbilityValue1 = value;
                break;
            case 2:
                ability2 = ability;
                AbilityValue2 = value;
                break;
            case 3:
                ability3 = ability;
                AbilityValue3 = value;
                break;
        }
    }

    public IEnumerable<(int Ability, double Value)> GetAbilities()
    {
        for (var index = 1; index <= Abilities; index++)
        {
            if (GetAddAbility(index) is { } ability)
                yield return (ability.idx, GetAddAbilityValue(index));
        }
    }

    /// <summary>What the item adds without its jewels.</summary>
    public int GetOwnStat(VoGdPartsItem? row, int statType) =>
        row is null ? 0 : (row.MainEItemStatTypeID == statType ? MainStat : 0) + (row.SubEItemStatTypeID == statType ? SubStat : 0);

    /// <summary>What the item itself and its jewels add to a stat.</summary>
    public int GetStat(int statType)
    {
        var stat = GetOwnStat(Part, statType);
        foreach (var id in ItemRules.HasJewels ? EJewelryID : [])
            if (id > 0 && Tables.GetJewelry(id) is { } jewel && jewel.EItemStatTypeID == statType)
                stat += jewel.StatValue;
        return stat;
    }

    /// <summary>The same with its added abilities.</summary>
    public int GetWholeStat(int statType)
    {
        var stat = GetStat(statType);
        for (var index = 1; index <= Abilities; index++)
            if (GetAddAbility(index) is { } ability && ItemSets.AddsTo(ability.idx, statType))
                stat += (int)GetAddAbilityValue(index);
        return stat;
    }

    /// <summary>What a piece is worth to soldiers who strike one kind of blow: that attack, all defence, and men, with its other strengths.</summary>
    public double GetWorth(StatType blow) =>
        Stat(blow) + (Stat(StatType.NormalDefence) + Stat(StatType.SkillDefence) + Stat(StatType.MagicDefence)) / 2.0
        + Stat(StatType.SoldierCount) / 4.0 + Stat(StatType.Leadership) + Stat(StatType.Courage) + Stat(StatType.Intelligence);

    int Stat(StatType type) => GetWholeStat((int)type);

    public void SetItem(VoUdItem other)
    {
        OwnerItemID = other.OwnerItemID;
        OwnerHeroID = other.OwnerHeroID;
        EItemID = other.EItemID;
        EItemTypeID = other.EItemTypeID;
        Level = other.Level;
        MainStat = other.MainStat;
        SubStat = other.SubStat;
        Count = other.Count;
        IsTempItem = other.IsTempItem;
        RemainTime = other.RemainTime;
        EJewelryID.Take(other.EJewelryID);
        if (!ItemRules.HasSets)
            return;
        for (var index = 1; index <= Abilities; index++)
            SetAddAbility(index, other.GetAddAbility(index), other.GetAddAbilityValue(index));
    }
}
