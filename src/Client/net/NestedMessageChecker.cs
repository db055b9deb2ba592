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
internal sealed class NestedMessageChecker
{
    /// <summary>Nesting limit. Valid messages never reach it, but corrupt data may.</summary>
    private const int MaxDepth = 100;

    private static readonly ConcurrentDictionary<Type, NestedMessageChecker> checkersByType = [];

    /// <summary>Shapes of the nested messages, indexed by member tag. Null for members of other types.</summary>
    private readonly Lazy<NestedMessageChecker>?[] nestedCheckers;

    private NestedMessageChecker(Type messageType)
    {
        var members = new Dictionary<int, Type>();
        foreach (var member in messageType.GetFields())
        {
            var type = MessageCatalogue.GetElementType(member);
            if (type.IsClass && type.Namespace == messageType.Namespace
                && member.GetCustomAttribute<ProtoMemberAttribute>() is { Tag: var tag })
            {
                members.Add(tag, type);
            }
        }

        nestedCheckers = new Lazy<NestedMessageChecker>?[members.Count == 0 ? 0 : members.Keys.Max() + 1];
        foreach (var (tag, type) in members)
        {
            nestedCheckers[tag] = new(() => Create(type));
        }
    }

    public static NestedMessageChecker Create(Type messageType) =>
        checkersByType.GetOrAdd(messageType, static type => new NestedMessageChecker(type));

    /// <summary>Throws an <see cref="InvalidDataException"/> if a nested message is longer than its parent.</summary>
    public void Check(ReadOnlySpan<byte> body, int depth = 0)
    {
        if (depth > MaxDepth)
        {
            throw new InvalidDataException($"Messages are nested deeper than {MaxDepth} levels.");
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
                case WireType.Bytes when openGroups == 0 && key.Tag < nestedCheckers.Length
                    && nestedCheckers[key.Tag] is { } nestedChecker:
                    nestedChecker.Value.Check(reader.ReadBytes(), depth + 1);
                    break;
                default:
                    reader.SkipValue(key);
                    break;
            }
        }
    }
}
