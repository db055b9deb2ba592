/*
 * Chooses a marshaller from the shape of a type and builds it by reflection.
 * ScriptMarshaller<T>.Default calls Create when its static field is initialised, and GetMarshaller
 * reads that same field for a type held in a variable, so both routes share one instance. Create
 * tests exact types first, then arrays, and leaves other value types to CreateForStruct and the
 * rest to CreateForClass. The first match wins, so the order of the tests matters.
 */
using System.Numerics;
using System.Reflection;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient;

/// <summary>Creates the marshaller that converts values of a type between C# and Lua.</summary>
internal static class ScriptMarshallers
{
    /// <summary>
    /// Create takes the first two or three of these for the smaller vectors, so the order must
    /// follow the order of the floats in the structs.
    /// </summary>
    private static readonly ScriptName[] vectorKeys = [new("x"), new("y"), new("z"), new("w")];
    private static readonly ScriptName[] colorKeys = [new("r"), new("g"), new("b"), new("a")];
    private static readonly Type[] dictionaryTypes = [typeof(Dictionary<,>), typeof(OrderedDictionary<,>)];
    /// <summary>
    /// Spares GetMarshaller the reflection on repeated lookups. It has no lock, so calls must come
    /// from one thread at a time.
    /// </summary>
    private static readonly Dictionary<Type, ScriptMarshaller> cache = [];

    /// <summary>Returns the marshaller for a type that is known only at run time.</summary>
    public static ScriptMarshaller GetMarshaller(Type type)
    {
        if (!cache.TryGetValue(type, out var marshaller))
        {
            // Reads the Default field instead of calling Create, which would make a second
            // instance for the type.
            marshaller =
                (ScriptMarshaller)typeof(ScriptMarshaller<>).MakeGenericType(type).GetField(
                    nameof(ScriptMarshaller<int>.Default))!
                .GetValue(null)!;
            cache.Add(type, marshaller);
        }

        return marshaller;
    }

    /// <summary>
    /// The exact types must precede the general cases: char also implements
    /// IBinaryInteger&lt;char&gt; and would otherwise be converted as a number, and byte[] would be
    /// treated as a sequence of numbers.
    /// </summary>
    public static ScriptMarshaller Create(Type type) => type switch
    {
        _ when type == typeof(bool) => new BoolMarshaller(),
        _ when type == typeof(char) => new CharMarshaller(),
        _ when type == typeof(string) => new TextMarshaller(),
        _ when type == typeof(byte[]) => new BytesMarshaller(),
        _ when type == typeof(object) => new AnyMarshaller(),
        _ when type == typeof(ScriptTable) => new TableMarshaller(),
        _ when type == typeof(ScriptFunction) => new FunctionMarshaller(),
        _ when type == typeof(JsonNode) => new JsonMarshaller(),
        _ when type == typeof(Vector2) => new FloatStructMarshaller<Vector2>(vectorKeys[..2]),
        _ when type == typeof(Vector3) => new FloatStructMarshaller<Vector3>(vectorKeys[..3]),
        _ when type == typeof(Vector4) => new FloatStructMarshaller<Vector4>(vectorKeys),
        _ when type == typeof(Quaternion) => new FloatStructMarshaller<Quaternion>(vectorKeys),
        _ when type == typeof(Color) => new FloatStructMarshaller<Color>(colorKeys, lastDefault: 1f),
        { IsArray: true } => CreateForSequence(type, type.GetElementType()!, nameof(ToArray)),
        { IsValueType: true } => CreateForStruct(type),
        _ => CreateForClass(type),
    };

    /// <summary>
    /// For int? the marshaller is built for int, and an enum based on byte gets EnumMarshaller with
    /// the enum and byte as arguments. StructMarshaller takes whatever is neither nullable, enum
    /// nor number.
    /// </summary>
    private static ScriptMarshaller CreateForStruct(Type type) =>
        Nullable.GetUnderlyingType(type) is { } underlyingType ? CreateGeneric(typeof(NullableMarshaller<>), underlyingType)
        : type.IsEnum ? CreateGeneric(typeof(EnumMarshaller<,>), type, Enum.GetUnderlyingType(type))
        : Implements(type, typeof(IBinaryInteger<>)) ? CreateGeneric(typeof(IntegerMarshaller<>), type)
        : Implements(type, typeof(IFloatingPoint<>)) ? CreateGeneric(typeof(FloatMarshaller<>), type)
        : CreateGeneric(typeof(StructMarshaller<>), type);

    /// <summary>
    /// A class that no test claims is passed by reference through ObjectMarshaller. The dictionary
    /// test needs exactly one of the listed generic types, whereas the list test accepts any
    /// generic type that a List&lt;T&gt; can be assigned to, such as IReadOnlyList&lt;T&gt;.
    /// </summary>
    private static ScriptMarshaller CreateForClass(Type type) =>
        type.IsSubclassOf(typeof(Delegate)) ? CreateGeneric(typeof(DelegateMarshaller<>), type)
        : Implements(type, typeof(IScriptRow<>)) ? CreateGeneric(typeof(RowMarshaller<>), type)
        : MessageCatalogue.Find(type.Name) == type ? CreateGeneric(typeof(MessageMarshaller<>), type)
        : ScriptOffers.GetPortFactory(type) is not null ? CreateGeneric(typeof(PortMarshaller<>), type)
        : type.IsGenericType && dictionaryTypes.Contains(type.GetGenericTypeDefinition())
            ? CreateGeneric(typeof(MapMarshaller<,,>), [type, .. type.GetGenericArguments()])
        : type.IsGenericType && type.IsAssignableFrom(typeof(List<>).MakeGenericType(type.GetGenericArguments()[..1]))
            ? CreateForSequence(type, type.GetGenericArguments()[0], nameof(Same))
        : CreateGeneric(typeof(ObjectMarshaller<>), type);

    private static ScriptMarshaller CreateForSequence(Type sequenceType, Type elementType, string converterName)
    {
        // The element type is known only at run time, so the converter is closed over it and
        // wrapped in the exact delegate type that the SequenceMarshaller constructor takes. For
        // int[] that is a Func<List<int>, int[]> around ToArray<int>.
        var listType = typeof(List<>).MakeGenericType(elementType);
        var convertList = typeof(ScriptMarshallers).GetMethod(converterName, BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(elementType).CreateDelegate(typeof(Func<,>).MakeGenericType(listType, sequenceType));
        return (ScriptMarshaller)Activator.CreateInstance(
            typeof(SequenceMarshaller<,>).MakeGenericType(sequenceType, elementType), convertList)!;
    }

    private static T[] ToArray<T>(List<T> items) => [.. items];

    /// <summary>
    /// Hands on the list that was just filled, without another copy, where the wanted type is
    /// List&lt;T&gt; or one that it can be assigned to.
    /// </summary>
    private static List<T> Same<T>(List<T> items) => items;

    /// <summary>
    /// Compares open definitions, so int matches IBinaryInteger&lt;&gt; through its interface
    /// IBinaryInteger&lt;int&gt;.
    /// </summary>
    private static bool Implements(Type type, Type openInterface) => Array.Exists(
        type.GetInterfaces(), interfaceType =>
            interfaceType.IsGenericType && interfaceType.GetGenericTypeDefinition() == openInterface);

    private static ScriptMarshaller CreateGeneric(Type genericType, params Type[] arguments) =>
        (ScriptMarshaller)Activator.CreateInstance(genericType.MakeGenericType(arguments))!;
}
