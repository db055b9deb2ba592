using System.Collections.Concurrent;
using System.Reflection;
using Orv;
using ProtoBuf;
using WireType = Orv.WireType;

namespace FleetClient;

/// <summary>
/// Which members of a message hold messages, so that the lengths in a body can be checked all the way down before it is
/// decoded: the serializer makes room for what a length claims, and a few bytes can claim gigabytes. Any thread.
/// </summary>
internal sealed class MessageShape
{
    /// <summary>No message nests deeper, but damaged bytes may.</summary>
    private const int Deepest = 100;

    private static readonly ConcurrentDictionary<Type, MessageShape> shapes = [];

    /// <summary>By their number; null for members that hold something else.</summary>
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

    /// <summary>Fails with an <see cref="InvalidDataException"/> where a part is longer than what holds it.</summary>
    public void Check(ReadOnlySpan<byte> body, int depth = 0)
    {
        if (depth > Deepest)
        {
            throw new InvalidDataException($"Messages are nested deeper than {Deepest} levels.");
        }

        var reader = new WireReader(body);
        var openGroups = 0; // the old way of nesting, which only unknown members may have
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
