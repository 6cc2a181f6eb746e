using System.Reflection;

namespace Tamberlow.Data;

/// <summary>One feature's part of what is known of the player. The root makes every store anew at a reset.</summary>
public abstract class DaoUdBase
{
    /// <summary>A new day has begun: whatever is <see cref="DailyAttribute">daily</see> in the store and its records is as in new ones.</summary>
    public virtual void ResetDailyData() => Renew(this, new(ReferenceEqualityComparer.Instance));

    static void Renew(object record, HashSet<object> renewed)
    {
        if (!renewed.Add(record))
            return;
        object? fresh = null;
        foreach (var field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance))
            if (field.IsDefined(typeof(DailyAttribute)))
                field.SetValue(record, field.GetValue(fresh ??= Activator.CreateInstance(record.GetType())));
            else if (field.GetValue(record) is { } value)
                foreach (var inner in (value as IEnumerable<object?> ?? [value]).Where(IsRecord))
                    Renew(inner!, renewed);
    }

    static bool IsRecord(object? value) => value?.GetType().Name.StartsWith("VoUd", StringComparison.Ordinal) == true;
}

/// <summary>Belongs to a day: every morning it has the value again that it has in a new record.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DailyAttribute : Attribute;
