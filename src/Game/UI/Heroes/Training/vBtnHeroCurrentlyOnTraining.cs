namespace Tamberlow.UI;

/// <summary>A place on the training ground: who trains there, or who waits to begin; both are none for a free place.</summary>
/// <param name="Chosen">the hero who is selected</param>
public sealed record TrainingPlace(VoUdHero? Hero, VoUdHero? Waiting, VoUdHero? Chosen);

/// <summary>A pedestal of the training ground, with the hero on it and what he will have learned.</summary>
public sealed class vBtnHeroCurrentlyOnTraining : ListButton<TrainingPlace>
{
    public Label _heroName = null!, _heroLevel = null!, _remainTime = null!, _lbFree = null!;
    public SwitchToggleGroupSimple TrainingOrEmpty = new();

    /// <summary>What was learned, and before it what this training still brings.</summary>
    public Slider afterTrainExp = null!, currentExp = null!;
    public Sprite _intensity = null!;
    public HeroDrill _drill = null!;

    int previousLevel = -1;
    float previousExp;

    /// <summary>-1 for a free place.</summary>
    public double HeroID { get; private set; } = -1;

    /// <summary>One second more.</summary>
    public void UpdateTime()
    {
        if (Info?.Hero is not { } hero)
            return;
        ShowProgress(hero);
        if (currentExp.Value > previousExp && HeroID >= 0)
            VTrainingTab.UpdateHeroExpByIDEvent.Listeners?.Invoke(HeroID);
        previousLevel = hero.Level;
        previousExp = currentExp.Value;
    }

    protected override void Show(TrainingPlace place)
    {
        var hero = place.Hero;
        var shown = place.Hero ?? place.Waiting;
        HeroID = hero?.OwnerHeroID ?? -1;
        previousLevel = -1;
        previousExp = 0;
        TrainingOrEmpty.Toggle(hero is not null);
        _drill.Show(hero);
        _spIcon!.Object.SetActive(shown is not null);
        _heroName.Text = shown is null ? "" : L10N.GetLang(Tables.GetHeroData(shown.EHeroID)?.Name);
        _lbFree.Text = L10N.GetLang(shown is null ? "UI_TRAINING_FREE" : "UI_TRAINING_READY");
        if (shown is not null)
            Tables.GetHeroData(shown.EHeroID)!.SetImageNameFull(_spIcon, null);
        if (shown is not null && shown == place.Chosen)
            Select();
        else
            UnSelect();
        if (hero is null)
            return;
        _intensity.SpriteName = $"icon_TrainingLevel_0{hero.ETrainingTypeID}";
        ShowProgress(hero);
    }

    void ShowProgress(VoUdHero hero)
    {
        var progress = HeroProgress.Of(hero);
        _remainTime.Text = CommonUtil.SecondToString(hero.RemainTime);
        currentExp.Value = progress.Share;
        var coming = HeroExpTimerController.GetInstance().GetPerMinuteExp(hero) * hero.RemainTime / 60;
        afterTrainExp.Value = progress.Span > 0 ? (float)(progress.Exp + coming) / progress.Span : 0;
        if (hero.Level > previousLevel)
            _heroLevel.Text = HeroProgress.LevelText(hero.Level);
    }
}
