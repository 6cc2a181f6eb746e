namespace Tamberlow.Data;

/// <summary>What things cost that grow dearer each time: the first row is the first purchase.</summary>
public sealed class VoGdSpendTable
{
    public int idx, ForcedTaxGold, ForcedTaxIncreaseCoinRate, MilitaryCommandGold, ForceAttackPoint, ForceAttackPointElite, ForceAttackPointBoss;
    /// <summary>-1 ends the training queues that can be bought.</summary>
    public int AddDevelopTrainingCount;
    public int AddDevelopBuildingCount, AddInventoryCount, AddRecruitHeroPrice, ResetAddAbilityPrice;
    public int AddDevelopBuildingCountCoin, AddDevelopTrainingCountCoin, AddInventoryCountCoin, AddRecruitHeroPriceCoin;
}

/// <summary>What an ascension costs: level by level, grades 1 to 3 within each.</summary>
public sealed class VoGdSpendTableAscension
{
    public int idx, Grade, Level, ExpressPlan, Insignia, Wine, Bread;
}

public sealed class DaoGdSpendTable(TableSource tables)
{
    readonly List<VoGdSpendTable> _list = tables.Rows<VoGdSpendTable>("espendtable.csv");
    readonly List<VoGdSpendTableAscension> _listAscension = tables.Rows<VoGdSpendTableAscension>("eascensioncost.csv");

    public VoGdSpendTable? GetSpendData(int idx) => _list.At(Math.Min(idx, _list.Count - 1));
    public int GetMaxTrainingCount() => _list.TakeWhile(s => s.AddDevelopTrainingCount != -1).Count();
    public VoGdSpendTableAscension? GetAscensionSpendData(int grade, int level) => _listAscension.At(grade + 3 * level - 1);
}
