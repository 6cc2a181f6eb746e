namespace Tamberlow.UI;

/// <summary>How the heroes stand on the sand: whoever is chosen in the column goes to the place that is pressed, or is carried there.</summary>
public sealed class ArenaLineUpTab : BaseTab
{
    const double Nobody = -1;

    /// <summary>Places 1 to 9 of the field; a formation uses five of them.</summary>
    public VBtnHeroFormationPosition[] _places = [];

    /// <summary>The troop of a hero from the column, on its way to the field.</summary>
    public VBtnHeroFormationPosition _newcomer = null!;
    public VBtnColosseumFormation[] _formations = [];

    TroopCarrier? _carrier;

    static VoUdColosseumBattleFormation? Chosen => User.GetSelectedColosseumBFormation();

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        Refresh();
        Server.SendColosseum.CsColosseumBattleFormationInfo();
    }

    protected override void OnCreated()
    {
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScColosseumFormationInfoEvent, Refresh);
        this.Hear(events.ScColosseumSelectFormationEvent, Refresh);
        this.Hear(events.ScColosseumHeroArrangeEvent, Refresh);
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, _ => Refresh());
        foreach (var (i, place) in _places.Index())
        {
            place.SlotIndex = i + 1;
            place.Object.OnClick(_ => OnPlace(place));
        }
        _carrier = new(_places, _newcomer, Put);
        foreach (var button in _formations)
            button.Object.OnClick(_ => Server.SendColosseum.CsColosseumSelectFormationInfo(button.Formation!.EBattleFormationID));
    }

    protected override void OnShown()
    {
        base.OnShown();
        _carrier?.Turn(true);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        _carrier?.Turn(false);
    }

    void OnPlace(VBtnHeroFormationPosition place)
    {
        if (ArenaSetting.CurHero is { } hero && !_carrier!.HasLetGo(place))
            Put(hero.OwnerHeroID, place);
    }

    /// <summary>Puts the hero there, or takes him off the sand; who stood there before takes the place that became free.</summary>
    void Put(double hero, VBtnHeroFormationPosition place)
    {
        if (Chosen is not { } team)
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        var slot = VBtnColosseumFormation.PlacesOf(team).IndexOf(place.SlotIndex) + 1;
        var before = team.ListHero.IndexOf(hero) + 1;
        var other = place.GetOwnerHeroId();
        Server.SendColosseum.CsColosseumArrangeHero(team.EBattleFormationID, other == hero ? Nobody : hero, slot);
        if (other > 0 && before > 0 && before != slot)
            Server.SendColosseum.CsColosseumArrangeHero(team.EBattleFormationID, other, before);
    }

    void Refresh()
    {
        foreach (var (i, button) in _formations.Index())
            button.Show(User.Colosseum.GetBattleFormationList().ElementAtOrDefault(i));
        var open = Chosen is { } team ? VBtnColosseumFormation.PlacesOf(team) : [];
        var picked = ArenaSetting.CurHero?.OwnerHeroID ?? 0;
        foreach (var place in _places)
        {
            var slot = open.IndexOf(place.SlotIndex);
            place.Object.SetActive(slot >= 0);
            if (User.Hero.GetHero(Chosen?.GetOwnerHeroID(slot) ?? 0) is { } hero)
                place.SetHeroInfo(hero);
            else
                place.EmptySlot();
            place.PlayCheckAni(slot >= 0 && picked > 0, place.GetOwnerHeroId() == picked, isNew: Chosen?.ListHero.Contains(picked) == false);
        }
    }
}
