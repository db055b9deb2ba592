using System.Globalization;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace FleetClient.Bindings;

/// <summary>Formats types, members and literals for generated code.</summary>
internal static class Names
{
    /// <summary>Fully qualified type name, valid in any file.</summary>
    public static string GetFullName(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    /// <summary>Full type name as an identifier, for file and class names.</summary>
    public static string ToIdentifier(ITypeSymbol type)
    {
        var name = type.ToDisplayString(SymbolDisplayFormat.CSharpErrorMessageFormat);
        var characters = name.ToCharArray();
        for (var i = 0; i < characters.Length; i++)
        {
            characters[i] = char.IsLetterOrDigit(characters[i]) ? characters[i] : '_';
        }

        return new string(characters);
    }

    /// <summary>Escapes a member name that is a C# keyword with <c>@</c>.</summary>
    public static string EscapeKeyword(string name) =>
        SyntaxFacts.GetKeywordKind(name) == SyntaxKind.None ? name : $"@{name}";

    public static string Text(string text) => SymbolDisplay.FormatLiteral(text, quote: true);

    /// <summary>Default value of an optional parameter, as a C# expression.</summary>
    public static string GetDefaultValue(IParameterSymbol parameter)
    {
        var type = GetFullName(parameter.Type);
        return parameter.ExplicitDefaultValue is not { } value ? $"default({type})"
            : value is string text ? Text(text)
            : $"({type})({SymbolDisplay.FormatPrimitive(value, quoteStrings: true, useHexadecimalNumbers: false)})";
    }

    public static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
