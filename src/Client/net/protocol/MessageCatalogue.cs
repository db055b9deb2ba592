using System.Collections.Concurrent;
using System.Reflection;
using PB;

namespace FleetClient;

/// <summary>
/// Finds message classes and enumerations by name and by protocol id. Reads them from the classes themselves on first
/// use, never at start-up. Any thread.
/// </summary>
public static class MessageCatalogue
{
    private static readonly Lazy<List<Type>> types = new(() =>
        [.. typeof(SimplePlayer).Assembly.GetTypes().Where(IsMessage)]);

    private static readonly ConcurrentDictionary<string, Type> found = [];

    private static readonly Lazy<Dictionary<int, FieldInfo>> ids = new(() =>
        typeof(ProtoIdDefine).GetFields().ToDictionary(id => (int)id.GetRawConstantValue()!));

    /// <summary>All messages and enumerations.</summary>
    public static IReadOnlyCollection<Type> Types => types.Value;

    /// <summary>All protocol ids.</summary>
    public static IReadOnlyCollection<int> Ids => ids.Value.Keys;

    public static Type? Find(string name)
    {
        // Asked for by name, a class comes alone, without thousands of others.
        if (!found.TryGetValue(name, out var type)
            && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            && typeof(SimplePlayer).Assembly.GetType($"{typeof(SimplePlayer).Namespace}.{name}") is { } named
            && IsMessage(named))
        {
            found[name] = type = named;
        }

        return type;
    }

    /// <summary>The constant's name of a protocol id; null when there is none.</summary>
    public static string? NameOf(int protoId) => ids.Value.GetValueOrDefault(protoId)?.Name;

    /// <summary>What the client sends under the id; null when the classes don't say.</summary>
    public static Type? FromClient(int protoId) => Carried(protoId, "C2S");

    /// <summary>What the server sends under the id; null when the classes don't say.</summary>
    public static Type? FromServer(int protoId) => Carried(protoId, "S2C");

    /// <summary>The message, then every message and enumeration that it is made of.</summary>
    public static IReadOnlyCollection<Type> PartsOf(Type message)
    {
        var parts = new List<Type> { message };
        for (var i = 0; i < parts.Count; i++)
        {
            foreach (var member in parts[i].IsEnum ? [] : parts[i].GetFields())
            {
                var type = ElementType(member);
                if (type.Namespace == message.Namespace && !parts.Contains(type))
                {
                    parts.Add(type);
                }
            }
        }

        return parts;
    }

    /// <summary>The type of a member, or of its elements when it is repeated.</summary>
    public static Type ElementType(FieldInfo member) =>
        member.FieldType.IsGenericType ? member.FieldType.GenericTypeArguments[0] : member.FieldType;

    private static bool IsMessage(Type type) =>
        type.Namespace == typeof(SimplePlayer).Namespace && type is { IsPublic: true, IsAbstract: false };

    private static Type? Carried(int protoId, string prefix) =>
        ids.Value.GetValueOrDefault(protoId)?.GetCustomAttribute<CarriesAttribute>()?.Messages
            .FirstOrDefault(message => message.Name.StartsWith(prefix, StringComparison.Ordinal));
}
