namespace Tamberlow.UI;

/// <summary>
/// The words and numbers over a troop. They wait until the action is over, then they pop up one after the other: each
/// rises when the next one has come, and fades when that one rises.
/// </summary>
public sealed class CounterAnimator : Component
{
    const string Holder = "HOLDER", Move = "MOVE", FadeOut = "FADEOUT", Idle = "Idle";
    const int Layers = 3;

    /// <summary>In the order of their use: what a word hangs on, with the word as its first child.</summary>
    public Animator[] CounterHolders = [];

    int counterIndex = -1, lastIndex;
    Slot[] _slots = [];

    /// <summary>How many chains of words are being told on the whole field.</summary>
    public static int CurrentCounter { get; private set; }

    /// <summary>Only a forced play tells the words.</summary>
    public bool defer { get; set; }

    public bool IsEmpty => counterIndex < lastIndex;

    /// <summary>The last word has popped up: what it tells of may be seen.</summary>
    public event Action? OnCounterShow;

    sealed record Slot(Animator Holder, Animator Animator, WorldText Text, CounterAnimationDelegator Calls)
    {
        /// <summary>The word's object is called like the trigger that lets it pop up.</summary>
        public void Pop()
        {
            Holder.Object.SetActive(true);
            Animator.SetTrigger(Animator.Object.Name);
        }

        public void Rest()
        {
            foreach (var trigger in (ReadOnlySpan<string>)[Animator.Object.Name, Move, FadeOut])
                Animator.ResetTrigger(trigger);
            for (var layer = 0; layer < Layers; layer++)
                Animator.Play(Idle, layer);
            Holder.ResetTrigger(CounterAnimator.Holder);
            Holder.Play(Idle);
            Holder.Object.SetActive(false);
        }
    }

    public static void ResetCounter() => CurrentCounter = 0;

    public static bool CanProceed() => CurrentCounter == 0;

    public void SetSimpleStatusText(string statusKey) => Fill(statusKey, WordOf(statusKey));

    public void SetNumberText(string statusKey, string number) => Fill(statusKey, WordOf(statusKey) is { Length: > 0 } word ? $"{word} {number}" : number);

    /// <param name="turn">what is left of an effect; less than 0 for what is none</param>
    /// <param name="addedTurn">what has just been added to it</param>
    public void SetTurnAndNumberText(string statusKey, int turn, string number, int addedTurn)
    {
        var before = addedTurn > 0 ? $"+{addedTurn} " : "";
        var left = turn < 0 ? " " : $"({turn}) ";
        Fill(statusKey, WordOf(statusKey) is { Length: > 0 } word ? $"{before}{word}{left}{number}".TrimEnd() : number);
    }

    /// <summary>The next word takes the first place again.</summary>
    public void ResetIndex()
    {
        counterIndex = -1;
        lastIndex = 0;
    }

    public void Play(bool forcePlay = false)
    {
        if (defer && !forcePlay)
            return;
        var first = lastIndex;
        var last = counterIndex;
        if (last < first)
        {
            OnCounterShow?.Invoke();
            return;
        }
        CurrentCounter++;
        for (var i = first; i <= last; i++)
            Prepare(i, first, last);
        _slots[first].Pop();
        lastIndex = last + 1;
    }

    protected override void OnCreated()
    {
        _slots = [.. CounterHolders.Select(holder =>
        {
            var word = holder.Object.Children[0];
            return new Slot(holder, word.Get<Animator>()!, word.GetBelow<WorldText>(includeInactive: true)!, word.Get<CounterAnimationDelegator>()!);
        })];
        foreach (var slot in _slots)
            slot.Rest();
    }

    /// <summary>Says what a word does to its neighbours as it pops up, rises and fades.</summary>
    void Prepare(int place, int first, int last)
    {
        var slot = _slots[place];
        var before = place > first ? _slots[place - 1] : null;
        var next = place < last ? _slots[place + 1] : null;
        slot.Calls._onPopStart = () => slot.Holder.SetTrigger(Holder);
        slot.Calls._onPopEnd = () =>
        {
            before?.Animator.SetTrigger(Move);
            if (next is not null)
                next.Pop();
            else
            {
                OnCounterShow?.Invoke();
                slot.Animator.SetTrigger(Move);
            }
        };
        slot.Calls._onMoveEnd = () => (next is null ? slot : null)?.Animator.SetTrigger(FadeOut);
        slot.Calls._onMoveEnd += () => before?.Animator.SetTrigger(FadeOut);
        slot.Calls._onFadeEnd = () => CurrentCounter -= next is null && CurrentCounter > 0 ? 1 : 0;
    }

    void Fill(string statusKey, string text)
    {
        if (counterIndex + 1 >= _slots.Length)
            return;
        counterIndex++;
        var slot = _slots[counterIndex];
        slot.Rest();
        slot.Text.Text = text;
        slot.Animator.Object.Name = statusKey.ToUpperInvariant();
    }

    static string WordOf(string statusKey) => L10N.GetLang($"BATTLE_STATUS_{statusKey.ToUpperInvariant()}");
}
