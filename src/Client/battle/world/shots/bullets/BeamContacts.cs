using Orv.EventType;

namespace Orv;

/// <summary>What a beam touches. Few shots are beams, so they share some of these.</summary>
internal sealed class BeamContacts
{
    /// <summary>Of all shots that are no beams; nobody writes here.</summary>
    public static readonly BeamContacts None = new();

    public Dictionary<long, UnitIntersects> ById { get; } = [];

    public List<UnitIntersects> FromMouth { get; } = [];

    /// <summary>Forgets all contacts and gives itself back.</summary>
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
