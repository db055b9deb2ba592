using System.Reflection;
using System.Text;
using ProtoBuf;

namespace FleetClient;

/// <summary>
/// Describes messages and enumerations as .proto text (proto2), for readers that don't know the classes, such as the
/// scripts. Names are those of the classes, without a package.
/// </summary>
public static class ProtoText
{
    /// <summary>A whole .proto file. It must hold all that its messages are made of to be of use.</summary>
    public static string Of(IEnumerable<Type> types) =>
        "syntax = \"proto2\";\n" + string.Concat(types.Select(type => "\n" + Describe(type)));

    /// <summary>One message or enumeration.</summary>
    public static string Describe(Type type)
    {
        var text = new StringBuilder($"{(type.IsEnum ? "enum" : "message")} {type.Name} {{\n");
        foreach (var line in type.IsEnum ? Values(type) : Members(type))
        {
            text.Append("  ").Append(line).Append(";\n");
        }

        return text.Append("}\n").ToString();
    }

    // Proto2 takes the first value for an absent member, the classes take 0: so 0 goes first where there is one.
    private static IEnumerable<string> Values(Type type) =>
        from value in type.GetFields(BindingFlags.Public | BindingFlags.Static)
        let number = (int)value.GetRawConstantValue()!
        orderby number != 0
        select $"{value.Name} = {number}";

    private static IEnumerable<string> Members(Type type) =>
        from member in type.GetFields()
        let wire = member.GetCustomAttribute<ProtoMemberAttribute>()
        let label = member.FieldType.IsGenericType ? "repeated" : wire.IsRequired ? "required" : "optional"
        let packed = wire.IsPacked ? " [packed = true]" : ""
        select $"{label} {NameOf(MessageCatalogue.ElementType(member))} {member.Name} = {wire.Tag}{packed}";

    private static string NameOf(Type type) =>
        type == typeof(int) ? "int32"
        : type == typeof(long) ? "int64"
        : type == typeof(bool) ? "bool"
        : type == typeof(float) ? "float"
        : type == typeof(string) ? "string"
        : type == typeof(byte[]) ? "bytes"
        : type.Name;
}
