/*
 * Keeps a worker's level and index and answers with the texts that describe him. SetData stores
 * both before SetSkills, which derives the number of skills from the level and fetches each skill
 * by the worker's index. Experience and rebirth are read from WorkShop at each call, so they are
 * not kept here.
 */
namespace Tamberlow.UI;

/// <summary>One of the yard's workers, with the skills that his level gives him.</summary>
public sealed class VBtnShipWorker : Component
{
    const int OneSkill = 5, TwoSkills = 10;

    public SceneObject FaceGO = null!, NameGO = null!;

    VoGdShipWorkerLevel? _level;
    VoGdShipWorkerSkillType? _skill1, _skill2;
    int skillcount, workerIndex;
    Sprite? _face;
    Label? _txtName;

    static DaoUdWorkShop WorkShop => User.WorkShop;

    public int GetWorkerIndex() => workerIndex;
    public VoGdShipWorkerLevel? GetData() => _level;
    public int GetSkillCount() => skillcount;
    public string GetWorkerName() => _txtName?.Text ?? "";

    public string GetWorkerLevel() =>
        _level is null ? "" : CommonUtil.ConvTagMsg(L10N.GetLang("UI_SHIPBUILDING_TIPS"), _level.idx, WorkShop.GetExp(workerIndex));

    /// <summary>
    /// The count is checked too, because _skill1 keeps its old value when a worker without skills
    /// is set.
    /// </summary>
    public string GetSkill1Name() => L10N.GetLang(skillcount != 0 && _skill1 is not null ? _skill1.Name : "UI_SHIPBUILDING_TIPS_FUNC6");

    public string GetSkill2Name() => L10N.GetLang(skillcount == 2 && _skill2 is not null ? _skill2.Name : "UI_SHIPBUILDING_TIPS_FUNC7");

    public string GetReborn() => WorkShop.GetReBorn(workerIndex) ? L10N.GetLang("UI_SHIPBUILDING_TIPS_REBORN") : "";

    public void SetData(VoGdShipWorkerLevel? level, int worker)
    {
        _level = level;
        workerIndex = worker;
        SetSkills();
        _txtName?.Text = level is null ? "" : L10N.GetLang(level.Name);
        _face?.SpriteName = level?.IconName ?? "nohero";
    }

    protected override void OnCreated()
    {
        _face = FaceGO.Get<Sprite>();
        _txtName = NameGO.Get<Label>();
    }

    void SetSkills()
    {
        if (_level?.idx > TwoSkills)
            return;
        // No level or one below 5 gives no skill, 5 to 9 give one, and 10 gives two.
        skillcount = _level?.idx switch { null or < OneSkill => 0, < TwoSkills => 1, _ => 2 };
        // Skills lie in pairs, two for each worker: worker 3 has numbers 6 and 7.
        if (skillcount > 0)
            _skill1 = WorkShop.GetWorkerSkill(2 * workerIndex);
        if (skillcount > 1)
            _skill2 = WorkShop.GetWorkerSkill(2 * workerIndex + 1);
    }
}
