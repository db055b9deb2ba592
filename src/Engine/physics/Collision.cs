namespace FleetEngine;

/// <summary>How a body touches one collider of something else.</summary>
public sealed class Collision
{
    private readonly List<ContactPoint> contacts = [];

    internal Collision()
    {
    }

    /// <summary>The collider that is touched.</summary>
    public Collider Other { get; internal set; } = null!;

    /// <summary>All points where colliders of one's own body touch it.</summary>
    public IReadOnlyList<ContactPoint> Contacts => contacts;

    /// <summary>Copies as many contacts as fit and answers their number.</summary>
    public int GetContacts(Span<ContactPoint> buffer)
    {
        var count = Math.Min(contacts.Count, buffer.Length);
        for (var i = 0; i < count; i++)
        {
            buffer[i] = contacts[i];
        }

        return count;
    }

    internal void Add(ContactPoint contact) => contacts.Add(contact);

    internal void Clear() => contacts.Clear();
}
