/*
 * Maps a .NET type to the ScriptForm that pushes and reads its values. Of serves callers that hold
 * only a Type, and keeps what it finds. Make chooses the form: exact types first, then arrays,
 * then value types through MakeValue and the rest through MakeClass. The first match wins at every
 * step, so the order of the cases is part of the behaviour.
 */
using System.Numerics;
using System.Reflection;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient;

/// <summary>Chooses the form in which values of a type cross; it is made once for each type.</summary>
internal static class ScriptForms
{
    private static readonly ScriptName[] xyzw = [new("x"), new("y"), new("z"), new("w")];
    private static readonly ScriptName[] rgba = [new("r"), new("g"), new("b"), new("a")];
    private static readonly Dictionary<Type, ScriptForm> known = [];

    /// <summary>The form of a type that is only known at run time.</summary>
    public static ScriptForm Of(Type type)
    {
        if (!known.TryGetValue(type, out var form))
        {
            // Reads the static field instead of calling Make, so a run-time lookup shares its form
            // with code that uses ScriptForm<T>.Of directly. GetField without flags finds public
            // fields only.
            form = (ScriptForm)typeof(ScriptForm<>).MakeGenericType(type).GetField(nameof(ScriptForm<int>.Of))!
                .GetValue(null)!;
            known.Add(type, form);
        }

        return form;
    }

    /// <summary>
    /// Exact types must come first because later cases would take them too: byte[] is an array,
    /// char implements IBinaryInteger&lt;char&gt;, and Vector3 would end as a StructForm.
    /// </summary>
    public static ScriptForm Make(Type type) => type switch
    {
        _ when type == typeof(bool) => new BoolForm(),
        _ when type == typeof(char) => new CharForm(),
        _ when type == typeof(string) => new TextForm(),
        _ when type == typeof(byte[]) => new BytesForm(),
        _ when type == typeof(object) => new AnyForm(),
        _ when type == typeof(ScriptTable) => new TableForm(),
        _ when type == typeof(ScriptFunction) => new FunctionForm(),
        _ when type == typeof(JsonNode) => new JsonForm(),
        _ when type == typeof(Vector2) => new FloatsForm<Vector2>(xyzw[..2]),
        _ when type == typeof(Vector3) => new FloatsForm<Vector3>(xyzw[..3]),
        _ when type == typeof(Vector4) => new FloatsForm<Vector4>(xyzw),
        _ when type == typeof(Quaternion) => new FloatsForm<Quaternion>(xyzw),
        _ when type == typeof(Color) => new FloatsForm<Color>(rgba, last: 1f),
        { IsArray: true } => Sequence(type, type.GetElementType()!, nameof(ToArray)),
        { IsValueType: true } => MakeValue(type),
        _ => MakeClass(type),
    };

    /// <summary>
    /// For example, int? gives NullableForm&lt;int&gt;, and decimal gives FloatForm because it
    /// implements IFloatingPoint&lt;decimal&gt;.
    /// </summary>
    private static ScriptForm MakeValue(Type type) =>
        Nullable.GetUnderlyingType(type) is { } there ? New(typeof(NullableForm<>), there)
        : type.IsEnum ? New(typeof(EnumForm<,>), type, Enum.GetUnderlyingType(type))
        : Implements(type, typeof(IBinaryInteger<>)) ? New(typeof(WholeForm<>), type)
        : Implements(type, typeof(IFloatingPoint<>)) ? New(typeof(FloatForm<>), type)
        : New(typeof(StructForm<>), type);

    /// <summary>
    /// Interfaces arrive here too. The last test asks whether a List of the first type argument
    /// fits the type: IReadOnlyList&lt;int&gt; becomes a sequence, while
    /// IReadOnlyDictionary&lt;string, int&gt; falls through to ObjectForm.
    /// </summary>
    private static ScriptForm MakeClass(Type type) =>
        type.IsSubclassOf(typeof(Delegate)) ? New(typeof(DelegateForm<>), type)
        : Implements(type, typeof(IScriptRow<>)) ? New(typeof(RowForm<>), type)
        : MessageCatalogue.Find(type.Name) == type ? New(typeof(MessageForm<>), type)
        : ScriptOffers.PortOf(type) is not null ? New(typeof(PortForm<>), type)
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>)
            ? New(typeof(MapForm<,>), type.GetGenericArguments())
        : type.IsGenericType && type.IsAssignableFrom(typeof(List<>).MakeGenericType(type.GetGenericArguments()[..1]))
            ? Sequence(type, type.GetGenericArguments()[0], nameof(Same))
        : New(typeof(ObjectForm<>), type);

    private static ScriptForm Sequence(Type all, Type element, string finish)
    {
        var list = typeof(List<>).MakeGenericType(element);
        // The method is looked up by name, so it must stay private and static with one type
        // parameter. For IReadOnlyList<int>, Same<int> binds to Func<List<int>,
        // IReadOnlyList<int>> because its result converts by reference.
        var make = typeof(ScriptForms).GetMethod(finish, BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(element).CreateDelegate(typeof(Func<,>).MakeGenericType(list, all));
        return (ScriptForm)Activator.CreateInstance(typeof(SequenceForm<,>).MakeGenericType(all, element), make)!;
    }

    private static T[] ToArray<T>(List<T> items) => [.. items];

    /// <summary>
    /// Hands over the very list that was filled, without a copy.
    /// </summary>
    private static List<T> Same<T>(List<T> items) => items;

    private static bool Implements(Type type, Type openInterface) => Array.Exists(
        type.GetInterfaces(), face => face.IsGenericType && face.GetGenericTypeDefinition() == openInterface);

    private static ScriptForm New(Type open, params Type[] arguments) =>
        (ScriptForm)Activator.CreateInstance(open.MakeGenericType(arguments))!;
}
