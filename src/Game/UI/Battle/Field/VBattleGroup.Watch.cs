namespace Tamberlow.UI;

// Nothing that is shown may hold the battle up for ever: not a motion without its marks, nor a missile that is lost.
public partial class VBattleGroup
{
    /// <summary>Longer than the slowest blow.</summary>
    const float Patience = 4;

    /// <summary>Of a frame that took longer, nobody has seen more.</summary>
    const float LongestFrame = 0.25f;

    /// <summary>What the battle waits for.</summary>
    enum Step
    {
        /// <summary>Who acts has begun its blow.</summary>
        Striking,
        /// <summary>It has landed, and is felt.</summary>
        Reacting,
        /// <summary>Words tell of it.</summary>
        Telling,
    }

    Step _step;
    float _stoodStill;

    protected override void OnFrame()
    {
        if (Result != Battle.Running || IsOpenResultPanel || _attNpc is null)
            return;
        _stoodStill += Math.Min(Clock.Delta, LongestFrame);
        if (_stoodStill < Patience)
            return;
        Log.Warning($"Turn {Battle!.TurnCount} of the battle stood still: {_step}, {_defenceCnt} to report, {CounterAnimator.CurrentCounter} telling.");
        Progress();
        GoOn();
    }

    void Progress() => Progress(_step);

    void Progress(Step step)
    {
        _step = step;
        _stoodStill = 0;
    }

    /// <summary>Takes for shown what is not, so that the next step can come. The rules miss nothing.</summary>
    void GoOn()
    {
        if (_step == Step.Telling)
        {
            CounterAnimator.ResetCounter();
            return;
        }
        VBattleNpc[] waiting = [.. _skillTargetNpcList.Append(_attNpc!).Distinct()];
        foreach (var troop in waiting)
            troop.GiveUp();
        if (_step == Step.Striking && _attNpc is { HasTakenPart: false, Unit.IsAlive: true })
        {
            OnNpcAtkComplateEvent(_attNpc);
            return;
        }
        foreach (var troop in waiting)
            if (_step == Step.Reacting && !troop.HasTakenPart)
                troop.NpcDefense(true);
        _defenceCnt = 0;
        FinishAction();
    }
}
