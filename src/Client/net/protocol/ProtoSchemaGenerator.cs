using System.Reflection;
using System.Text;
using ProtoBuf;

namespace FleetClient;

/// <summary>
/// Generates proto2 schemas from the message classes, for code that can't use the classes, such as the scripts. Names are
/// the class names, without a package.
/// </summary>
public static class ProtoSchemaGenerator
{
    /// <summary>Returns a complete .proto file. Pass all types that the messages refer to.</summary>
    public static string Generate(IEnumerable<Type> types) =>
        "syntax = \"proto2\";\n" + string.Concat(types.Select(type => "\n" + GenerateType(type)));

    /// <summary>Returns the definition of one message or enum.</summary>
    public static string GenerateType(Type type)
    {
        var text = new StringBuilder($"{(type.IsEnum ? "enum" : "message")} {type.Name} {{\n");
        foreach (var line in type.IsEnum ? FormatEnumValues(type) : FormatMembers(type))
        {
            text.Append("  ").Append(line).Append(";\n");
        }

        return text.Append("}\n").ToString();
    }

    // For a missing member, proto2 uses the first enum value but the C# classes use 0. So 0 is written first if it
    // exists.
    private static IEnumerable<string> FormatEnumValues(Type type) =>
        from value in type.GetFields(BindingFlags.Public | BindingFlags.Static)
        let number = (int)value.GetRawConstantValue()!
        orderby number != 0
        select $"{value.Name} = {number}";

    private static IEnumerable<string> FormatMembers(Type type) =>
        from member in type.GetFields()
        let wire = member.GetCustomAttribute<ProtoMemberAttribute>()
        let label = member.FieldType.IsGenericType ? "repeated" : wire.IsRequired ? "required" : "optional"
        let packed = wire.IsPacked ? " [packed = true]" : ""
        select $"{label} {GetTypeName(MessageCatalogue.GetElementType(member))} {member.Name} = {wire.Tag}{packed}";

    private static string GetTypeName(Type type) =>
        type == typeof(int) ? "int32"
        : type == typeof(long) ? "int64"
        : type == typeof(bool) ? "bool"
        : type == typeof(float) ? "float"
        : type == typeof(string) ? "string"
        : type == typeof(byte[]) ? "bytes"
        : type.Name;
}
