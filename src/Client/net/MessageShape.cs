using System.Collections.Concurrent;
using System.Reflection;
using Orv;
using ProtoBuf;
using WireType = Orv.WireType;

namespace FleetClient;

/// <summary>
/// Checks the lengths of nested messages before a body is decoded. Without this check, a few corrupt bytes could make the
/// serialiser allocate gigabytes. Thread-safe.
/// </summary>
internal sealed class MessageShape
{
    /// <summary>Nesting limit. Valid messages never reach it, but corrupt data may.</summary>
    private const int Deepest = 100;

    private static readonly ConcurrentDictionary<Type, MessageShape> shapes = [];

    /// <summary>Shapes of the nested messages, indexed by member tag. Null for members of other types.</summary>
    private readonly Lazy<MessageShape>?[] parts;

    private MessageShape(Type message)
    {
        var members = new Dictionary<int, Type>();
        foreach (var member in message.GetFields())
        {
            var type = MessageCatalogue.ElementType(member);
            if (type.IsClass && type.Namespace == message.Namespace
                && member.GetCustomAttribute<ProtoMemberAttribute>() is { Tag: var number })
            {
                members.Add(number, type);
            }
        }

        parts = new Lazy<MessageShape>?[members.Count == 0 ? 0 : members.Keys.Max() + 1];
        foreach (var (number, type) in members)
        {
            parts[number] = new(() => Of(type));
        }
    }

    public static MessageShape Of(Type message) => shapes.GetOrAdd(message, static type => new MessageShape(type));

    /// <summary>Throws an <see cref="InvalidDataException"/> if a nested message is longer than its parent.</summary>
    public void Check(ReadOnlySpan<byte> body, int depth = 0)
    {
        if (depth > Deepest)
        {
            throw new InvalidDataException($"Messages are nested deeper than {Deepest} levels.");
        }

        var reader = new WireReader(body);
        var openGroups = 0; // groups are an obsolete kind of nesting that only unknown members may use
        while (reader.TryReadKey(out var key))
        {
            switch (key.Type)
            {
                case WireType.GroupStart:
                    openGroups++;
                    break;
                case WireType.GroupEnd:
                    openGroups--;
                    break;
                case WireType.Bytes when openGroups == 0 && key.Tag < parts.Length && parts[key.Tag] is { } part:
                    part.Value.Check(reader.ReadBytes(), depth + 1);
                    break;
                default:
                    reader.Skip(key);
                    break;
            }
        }
    }
}
