using System.Collections.Concurrent;
using System.Reflection;
using PB;

namespace FleetClient;

/// <summary>
/// Finds message classes and enums by name or protocol id. Uses reflection on first use, so it doesn't slow down the
/// start. Thread-safe.
/// </summary>
public static class MessageCatalogue
{
    private static readonly Lazy<List<Type>> types = new(() =>
        [.. typeof(SimplePlayer).Assembly.GetTypes().Where(IsMessage)]);

    private static readonly ConcurrentDictionary<string, Type> typeCache = [];

    private static readonly Lazy<Dictionary<int, FieldInfo>> ids = new(() =>
        typeof(ProtoIdDefine).GetFields().ToDictionary(id => (int)id.GetRawConstantValue()!));

    /// <summary>All message classes and enums.</summary>
    public static IReadOnlyCollection<Type> Types => types.Value;

    public static IReadOnlyCollection<int> Ids => ids.Value.Keys;

    public static Type? Find(string name)
    {
        // Look up a single class directly, because loading all message types is slow.
        if (!typeCache.TryGetValue(name, out var type)
            && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            && typeof(SimplePlayer).Assembly.GetType($"{typeof(SimplePlayer).Namespace}.{name}") is { } declaredType
            && IsMessage(declaredType))
        {
            typeCache[name] = type = declaredType;
        }

        return type;
    }

    /// <summary>Returns the constant name of a protocol id, or null if unknown.</summary>
    public static string? GetMessageName(int protoId) => ids.Value.GetValueOrDefault(protoId)?.Name;

    /// <summary>Message class that the client sends with this id, or null if none is declared.</summary>
    public static Type? FromClient(int protoId) => FindCarriedMessage(protoId, "C2S");

    /// <summary>Message class that the server sends with this id, or null if none is declared.</summary>
    public static Type? FromServer(int protoId) => FindCarriedMessage(protoId, "S2C");

    /// <summary>Returns the message type and all message types and enums that it contains.</summary>
    public static IReadOnlyCollection<Type> GetNestedTypes(Type message)
    {
        var parts = new List<Type> { message };
        for (var i = 0; i < parts.Count; i++)
        {
            foreach (var member in parts[i].IsEnum ? [] : parts[i].GetFields())
            {
                var type = GetElementType(member);
                if (type.Namespace == message.Namespace && !parts.Contains(type))
                {
                    parts.Add(type);
                }
            }
        }

        return parts;
    }

    /// <summary>Returns the type of a member, or the element type of a list.</summary>
    public static Type GetElementType(FieldInfo member) =>
        member.FieldType.IsGenericType ? member.FieldType.GenericTypeArguments[0] : member.FieldType;

    private static bool IsMessage(Type type) =>
        type.Namespace == typeof(SimplePlayer).Namespace && type is { IsPublic: true, IsAbstract: false };

    private static Type? FindCarriedMessage(int protoId, string prefix) =>
        ids.Value.GetValueOrDefault(protoId)?.GetCustomAttribute<CarriesAttribute>()?.Messages
            .FirstOrDefault(message => message.Name.StartsWith(prefix, StringComparison.Ordinal));
}
