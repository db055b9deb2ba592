using Orv.EventType;

namespace Orv;

/// <summary>Units in contact with a beam. Pooled separately, as only few projectiles are beams.</summary>
internal sealed class BeamContacts
{
    /// <summary>Shared empty instance for all projectiles that aren't beams. Never add to it.</summary>
    public static readonly BeamContacts None = new();

    public Dictionary<long, UnitIntersects> ById { get; } = [];

    public List<UnitIntersects> FromMouth { get; } = [];

    /// <summary>Clears all contacts and returns this object to the pool.</summary>
    public void Reset()
    {
        foreach (var contact in ById.Values)
        {
            contact.hurt?.Release();
            contact.Reset();
        }

        ById.Clear();
        FromMouth.Clear();
        MonoPool.Instance.Recycle(this);
    }
}
