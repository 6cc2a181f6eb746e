namespace Tamberlow.Engine;

/// <summary>What a template writes into one field.</summary>
sealed record FilledField(Member Member, FieldValue Value);

/// <summary>What a template writes into the fields of a component or record. They are few, and read one by one for every copy.</summary>
sealed class FilledFields : List<FilledField>
{
    public FieldValue? this[Member member]
    {
        get => Find(field => field.Member == member)?.Value;
        set
        {
            var field = new FilledField(member, value!);
            if (FindIndex(other => other.Member == member) is >= 0 and var place)
                this[place] = field;
            else
                Add(field);
        }
    }
}
