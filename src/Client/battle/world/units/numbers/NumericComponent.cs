namespace Orv;

/// <summary>
/// Integer attributes of a unit. Fractions are stored in 1/10000. Every change publishes
/// <see cref="EventType.NumbericChange"/>. An attribute can be calculated from up to five parts, such as a base and an added
/// value; their keys start at <see cref="NumericType.Max"/>. Units in battles have no such attributes, so the dictionary is
/// only created on first use.
/// </summary>
public sealed class NumericComponent : Entity, IAwake
{
    private const int FractionScale = 10000;

    /// <summary>Stored values by key. Null until there is one.</summary>
    public Dictionary<int, long>? NumericDic { get; private set; }

    public long this[int numericType]
    {
        get => GetByKey(numericType);
        set => Insert(numericType, value, isPublicEvent: true);
    }

    /// <summary>Reads an attribute; 0 if no value is stored.</summary>
    public long GetByKey(int key) => NumericDic?.GetValueOrDefault(key) ?? 0;

    public long GetAsLong(int numericType) => GetByKey(numericType);

    public int GetAsInt(int numericType) => (int)GetByKey(numericType);

    public float GetAsFloat(int numericType) => (float)GetByKey(numericType) / FractionScale;

    public void Set(int numericType, long value) => Insert(numericType, value, isPublicEvent: true);

    public void Set(int numericType, int value) => Insert(numericType, value, isPublicEvent: true);

    public void Set(int numericType, float value)
    {
        var scaled = value * FractionScale;
        Insert(numericType, float.IsPositiveInfinity(scaled) ? int.MinValue : (int)scaled, isPublicEvent: true);
    }

    public void SetNoEvent(int numericType, long value) => Insert(numericType, value, isPublicEvent: false);

    /// <summary>Stores a value. Publishes no event if it is unchanged.</summary>
    public void Insert(int numericType, long value, bool isPublicEvent)
    {
        var oldValue = GetByKey(numericType);
        if (oldValue == value)
        {
            return;
        }

        (NumericDic ??= [])[numericType] = value;
        if (numericType >= (int)NumericType.Max)
        {
            Update(numericType, isPublicEvent);
        }
        else if (isPublicEvent)
        {
            EventType.NumbericChange.Publish(Parent, numericType, oldValue, value);
        }
    }

    /// <summary>
    /// Recalculates the attribute that this one is a part of. The parts of attribute N have the ids 10 N + 1 to 10 N + 5:
    /// base value, bonus, percentage bonus on both, final bonus, and percentage bonus on the total.
    /// </summary>
    public void Update(int numericType, bool isPublicEvent)
    {
        var totalType = numericType / 10;
        var firstPartType = totalType * 10;
        var boostedBase =
            (GetAsFloat(firstPartType + 3) + 100) * (GetByKey(firstPartType + 1) + GetByKey(firstPartType + 2)) / 100;
        var result = (GetAsFloat(firstPartType + 5) + 100) * (boostedBase + GetByKey(firstPartType + 4)) / 100;
        Insert(totalType, float.IsPositiveInfinity(result) ? long.MinValue : (long)result, isPublicEvent);
    }
}
