using System.Numerics;
using System.Reflection;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient;

/// <summary>Creates the marshaller that converts values of a type between C# and Lua.</summary>
internal static class ScriptMarshallers
{
    private static readonly ScriptName[] xyzw = [new("x"), new("y"), new("z"), new("w")];
    private static readonly ScriptName[] rgba = [new("r"), new("g"), new("b"), new("a")];
    private static readonly Dictionary<Type, ScriptMarshaller> known = [];

    /// <summary>Returns the marshaller for a type that is known only at run time.</summary>
    public static ScriptMarshaller Of(Type type)
    {
        if (!known.TryGetValue(type, out var marshaller))
        {
            marshaller =
                (ScriptMarshaller)typeof(ScriptMarshaller<>).MakeGenericType(type).GetField(nameof(ScriptMarshaller<int>.Of))!
                .GetValue(null)!;
            known.Add(type, marshaller);
        }

        return marshaller;
    }

    public static ScriptMarshaller Make(Type type) => type switch
    {
        _ when type == typeof(bool) => new BoolMarshaller(),
        _ when type == typeof(char) => new CharMarshaller(),
        _ when type == typeof(string) => new TextMarshaller(),
        _ when type == typeof(byte[]) => new BytesMarshaller(),
        _ when type == typeof(object) => new AnyMarshaller(),
        _ when type == typeof(ScriptTable) => new TableMarshaller(),
        _ when type == typeof(ScriptFunction) => new FunctionMarshaller(),
        _ when type == typeof(JsonNode) => new JsonMarshaller(),
        _ when type == typeof(Vector2) => new FloatsMarshaller<Vector2>(xyzw[..2]),
        _ when type == typeof(Vector3) => new FloatsMarshaller<Vector3>(xyzw[..3]),
        _ when type == typeof(Vector4) => new FloatsMarshaller<Vector4>(xyzw),
        _ when type == typeof(Quaternion) => new FloatsMarshaller<Quaternion>(xyzw),
        _ when type == typeof(Color) => new FloatsMarshaller<Color>(rgba, last: 1f),
        { IsArray: true } => Sequence(type, type.GetElementType()!, nameof(ToArray)),
        { IsValueType: true } => MakeValue(type),
        _ => MakeClass(type),
    };

    private static ScriptMarshaller MakeValue(Type type) =>
        Nullable.GetUnderlyingType(type) is { } there ? New(typeof(NullableMarshaller<>), there)
        : type.IsEnum ? New(typeof(EnumMarshaller<,>), type, Enum.GetUnderlyingType(type))
        : Implements(type, typeof(IBinaryInteger<>)) ? New(typeof(WholeMarshaller<>), type)
        : Implements(type, typeof(IFloatingPoint<>)) ? New(typeof(FloatMarshaller<>), type)
        : New(typeof(StructMarshaller<>), type);

    private static ScriptMarshaller MakeClass(Type type) =>
        type.IsSubclassOf(typeof(Delegate)) ? New(typeof(DelegateMarshaller<>), type)
        : Implements(type, typeof(IScriptRow<>)) ? New(typeof(RowMarshaller<>), type)
        : MessageCatalogue.Find(type.Name) == type ? New(typeof(MessageMarshaller<>), type)
        : ScriptOffers.PortOf(type) is not null ? New(typeof(PortMarshaller<>), type)
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>)
            ? New(typeof(MapMarshaller<,>), type.GetGenericArguments())
        : type.IsGenericType && type.IsAssignableFrom(typeof(List<>).MakeGenericType(type.GetGenericArguments()[..1]))
            ? Sequence(type, type.GetGenericArguments()[0], nameof(Same))
        : New(typeof(ObjectMarshaller<>), type);

    private static ScriptMarshaller Sequence(Type all, Type element, string finish)
    {
        var list = typeof(List<>).MakeGenericType(element);
        var make = typeof(ScriptMarshallers).GetMethod(finish, BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(element).CreateDelegate(typeof(Func<,>).MakeGenericType(list, all));
        return (ScriptMarshaller)Activator.CreateInstance(typeof(SequenceMarshaller<,>).MakeGenericType(all, element), make)!;
    }

    private static T[] ToArray<T>(List<T> items) => [.. items];

    private static List<T> Same<T>(List<T> items) => items;

    private static bool Implements(Type type, Type openInterface) => Array.Exists(
        type.GetInterfaces(), face => face.IsGenericType && face.GetGenericTypeDefinition() == openInterface);

    private static ScriptMarshaller New(Type open, params Type[] arguments) =>
        (ScriptMarshaller)Activator.CreateInstance(open.MakeGenericType(arguments))!;
}
