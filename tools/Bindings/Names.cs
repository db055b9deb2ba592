using System.Globalization;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace FleetClient.Bindings;

/// <summary>How types and members are written in generated code.</summary>
internal static class Names
{
    /// <summary>The type as any file can name it.</summary>
    public static string Full(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    /// <summary>The type's full name as one word, for files and classes.</summary>
    public static string Plain(ITypeSymbol type)
    {
        var name = type.ToDisplayString(SymbolDisplayFormat.CSharpErrorMessageFormat);
        var word = name.ToCharArray();
        for (var i = 0; i < word.Length; i++)
        {
            word[i] = char.IsLetterOrDigit(word[i]) ? word[i] : '_';
        }

        return new string(word);
    }

    /// <summary>A member's name, also where it is a word of the language.</summary>
    public static string Safe(string name) =>
        SyntaxFacts.GetKeywordKind(name) == SyntaxKind.None ? name : $"@{name}";

    public static string Text(string text) => SymbolDisplay.FormatLiteral(text, quote: true);

    /// <summary>The value that a parameter has when it is left out.</summary>
    public static string Usual(IParameterSymbol parameter)
    {
        var type = Full(parameter.Type);
        return parameter.ExplicitDefaultValue is not { } value ? $"default({type})"
            : value is string text ? Text(text)
            : $"({type})({SymbolDisplay.FormatPrimitive(value, quoteStrings: true, useHexadecimalNumbers: false)})";
    }

    public static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
