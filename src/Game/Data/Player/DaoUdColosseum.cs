namespace Tamberlow.Data;

/// <summary>The arena: the player's standing, opponents, items, past battles and formations.</summary>
public sealed class DaoUdColosseum : DaoUdBase
{
    public VoUdColosseumPlayer _playerColosseum = new();
    public List<VoUdColosseumPlayer> _otherPlayers = [];
    public List<VoUdColosseumItem> _listitems = [];
    public List<VoUdHero> _listheros = [];
    public List<VoUdColosseumReplay> _listreplay = [];
    public List<VoUdColosseumBattleFormation> _listBattleFormation = [];

    public void SetPlayerColosseum(VoUdColosseumPlayer obj) => _playerColosseum.SetPlayerColosseum(obj);
    public void SetBattleRemainTime(int remaintime) => _playerColosseum.RemainBattleTime = remaintime;
    public void InitBattleTime() => SetBattleRemainTime(0);
    public void SetBattleCount(int battlecount) => _playerColosseum.BattleCountOfDay = battlecount;
    public void SetMaxBattleCount(int battlecount) => _playerColosseum.MaxBattleCount = battlecount;
    public bool IsDayOver => _playerColosseum is { MaxBattleCount: > 0 } own && own.BattleCountOfDay >= own.MaxBattleCount;
    public void SetRanking(int ranking) => _playerColosseum.Ranking = ranking;
    public void SetRankingPoint(int point) => _playerColosseum.RankingPoint = point;
    public void SetStatPoint(int point) => _playerColosseum.StatPoint = point;
    public int GetStatPoint() => _playerColosseum.StatPoint;

    public void SetRandomCount(int randomcount, int todlaypullcount)
    {
        _playerColosseum.RandomCount = randomcount;
        _playerColosseum.TodayPullCount = todlaypullcount;
    }

    public void ClearPlayersList() => _otherPlayers.Clear();

    public void AddOtherPlayer(VoUdColosseumPlayer obj) =>
        _otherPlayers.Merge(obj, player => player.OwnerPlayerID == obj.OwnerPlayerID, player =>
        {
            player.NickName = obj.NickName;
            player.EHeroID = obj.EHeroID;
        });

    public VoUdColosseumPlayer? GetOtherPlayer(double ownerplayerid) =>
        _otherPlayers.Find(player => player.OwnerPlayerID == ownerplayerid);

    public void AddItem(VoUdColosseumItem item) =>
        _listitems.Merge(item, held => held.OwnerColosseumItemID == item.OwnerColosseumItemID, held => held.Count = item.Count);

    public void SetItemCount(int eitemid, int itemcount) =>
        _listitems.Find(item => item.EColosseumItemID == eitemid)?.Count = itemcount;

    public void SetEquipItem(double ownercolosseumheroid, int idx, int eitemid)
    {
        if (FindHero(ownercolosseumheroid) is { } hero && hero.EColosseumItemID.Holds(idx - 1))
            hero.EColosseumItemID[idx - 1] = eitemid;
    }

    /// <summary>Only the first slot is open.</summary>
    public void InitItemSlot(double ownercolosseumheroid) =>
        FindHero(ownercolosseumheroid)?.EColosseumItemID.Take([0, -1, -1, -1, -1]);

    public void ClearHeroList() => _listheros.Clear();
    public void AddColosseumHero(VoUdHero hero) => _listheros.AddOnce(hero, listed => listed.OwnerHeroID == hero.OwnerHeroID);
    public VoUdHero? GetColosseumHero(double ownerHeroId) => _listheros.Find(hero => hero.OwnerHeroID == ownerHeroId);

    public void ClearReplayList() => _listreplay.Clear();

    public void AddReplay(VoUdColosseumReplay obj) =>
        _listreplay.Merge(obj, replay => replay.OwnerColosseumReplayID == obj.OwnerColosseumReplayID, replay => replay.SetReplay(obj));

    public List<VoUdColosseumBattleFormation> GetBattleFormationList() => _listBattleFormation;

    public VoUdColosseumBattleFormation? GetBattleFormation(int ebattleformationid) =>
        _listBattleFormation.Find(formation => formation.EBattleFormationID == ebattleformationid);

    public void AddColosseumBattleFormation(VoUdColosseumBattleFormation obj) =>
        _listBattleFormation.Merge(obj, formation => formation.EBattleFormationID == obj.EBattleFormationID, formation => formation.SetBattleFormation(obj));

    /// <summary>Puts a hero into one of the slots 1 to 5.</summary>
    public void SetOwnerHeroID(int ebattleformationid, double ownerheroid, int index) =>
        GetBattleFormation(ebattleformationid)?.SetOwnerHeroID(index - 1, ownerheroid);

    public void ReleaseHero(double ownerheroid)
    {
        foreach (var formation in _listBattleFormation)
            formation.SetOwnerHeroID(formation.ListHero.IndexOf(ownerheroid), 0);
    }

    static VoUdHero? FindHero(double ownerHeroId) => User.Hero.GetHero(ownerHeroId);
}
