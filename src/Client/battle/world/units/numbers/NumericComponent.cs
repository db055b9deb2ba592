namespace Orv;

/// <summary>
/// The numbers of a unit, whole ones; fractions are stored in ten-thousandths. Every change is told as a
/// <see cref="EventType.NumbericChange"/>. From <see cref="NumericType.Max"/> on a number is one of the five parts of
/// another one, which follows it. Battles store nothing here, so a table costs them no more than its object.
/// </summary>
public sealed class NumericComponent : Entity, IAwake
{
    private const int Fraction = 10000;

    /// <summary>None before the first number.</summary>
    public Dictionary<int, long>? NumericDic { get; private set; }

    public long this[int numericType]
    {
        get => GetByKey(numericType);
        set => Insert(numericType, value, isPublicEvent: true);
    }

    /// <summary>The number, 0 when it was never stored.</summary>
    public long GetByKey(int key) => NumericDic?.GetValueOrDefault(key) ?? 0;

    public long GetAsLong(int numericType) => GetByKey(numericType);

    public int GetAsInt(int numericType) => (int)GetByKey(numericType);

    public float GetAsFloat(int numericType) => (float)GetByKey(numericType) / Fraction;

    public void Set(int nt, long value) => Insert(nt, value, isPublicEvent: true);

    public void Set(int nt, int value) => Insert(nt, value, isPublicEvent: true);

    public void Set(int nt, float value)
    {
        var scaled = value * Fraction;
        Insert(nt, float.IsPositiveInfinity(scaled) ? int.MinValue : (int)scaled, isPublicEvent: true);
    }

    public void SetNoEvent(int numericType, long value) => Insert(numericType, value, isPublicEvent: false);

    /// <summary>Stores a number. One that is there already changes nothing, and nobody hears of it.</summary>
    public void Insert(int numericType, long value, bool isPublicEvent)
    {
        var old = GetByKey(numericType);
        if (old == value)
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
            EventType.NumbericChange.Publish(Parent, numericType, old, value);
        }
    }

    /// <summary>Works out the number that this one is a part of: (base + additive), a share more, and the same again.</summary>
    public void Update(int numericType, bool isPublicEvent)
    {
        var final = numericType / 10;
        var parts = final * 10;
        var raised = (GetAsFloat(parts + 3) + 100) * (GetByKey(parts + 1) + GetByKey(parts + 2)) / 100;
        var result = (GetAsFloat(parts + 5) + 100) * (raised + GetByKey(parts + 4)) / 100;
        Insert(final, float.IsPositiveInfinity(result) ? long.MinValue : (long)result, isPublicEvent);
    }
}
