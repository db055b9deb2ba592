using Orv.EventType;

namespace Orv;

/// <summary>Units in contact with a beam. Pooled separately, as only few projectiles are beams.</summary>
internal sealed class BeamContacts
{
    /// <summary>Shared empty instance for all projectiles that aren't beams. Never add to it.</summary>
    public static readonly BeamContacts None = new();

    public Dictionary<long, UnitIntersects> ContactsByUnitId { get; } = [];

    public List<UnitIntersects> SortedContacts { get; } = [];

    /// <summary>Clears all contacts and returns this object to the pool.</summary>
    public void Reset()
    {
        foreach (var contact in ContactsByUnitId.Values)
        {
            contact.hurt?.Release();
            contact.Reset();
        }

        ContactsByUnitId.Clear();
        SortedContacts.Clear();
        MonoPool.Instance.Recycle(this);
    }
}
