namespace Tamberlow.Engine;

/// <summary>What a template writes into the fields of a component or record. They are few, and read one by one for every copy.</summary>
sealed class FilledFields : List<KeyValuePair<Member, FieldValue>>
{
    public FieldValue? this[Member member]
    {
        get => FindIndex(field => field.Key == member) is >= 0 and var place ? this[place].Value : null;
        set
        {
            var field = KeyValuePair.Create(member, value!);
            if (FindIndex(other => other.Key == member) is >= 0 and var place)
                this[place] = field;
            else
                Add(field);
        }
    }
}
