namespace FleetEngine;

/// <summary>Contact between a body and a collider that isn't part of it.</summary>
public sealed class Collision
{
    private readonly List<ContactPoint> contacts = [];

    internal Collision()
    {
    }

    /// <summary>The other collider.</summary>
    public Collider Other { get; internal set; } = null!;

    /// <summary>Contact points of all colliders of this body with <see cref="Other"/>.</summary>
    public IReadOnlyList<ContactPoint> Contacts => contacts;

    /// <summary>Copies as many contact points as fit into the buffer and returns their number.</summary>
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
