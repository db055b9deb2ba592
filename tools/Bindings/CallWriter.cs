using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>
/// Generates a method call. Of several overloads, the generated code picks the first one whose parameters match the Lua
/// values.
/// </summary>
/// <param name="target">Expression before the argument list, such as <c>self.Name</c>.</param>
internal sealed class CallWriter(Source source, string target, bool isStatic)
{
    private int First { get; } = isStatic ? 1 : 2;

    public void Write(List<IMethodSymbol> overloads)
    {
        if (overloads.Count == 1)
        {
            WriteCall(overloads[0]);
            return;
        }

        source.Line("var count = call.Count();");
        foreach (var overload in overloads.OrderBy(Taken).ThenBy(static one => one.Parameters.Sum(Breadth)))
        {
            source.Line($"if ({string.Join(" && ", Conditions(overload))})");
            source.Line("{");
            WriteCall(overload);
            source.Line("}");
        }

        var mistake = Names.Text($"No overload of '{overloads[0].Name}' accepts these arguments");
        source.Line($"throw new ScriptException({mistake});");
    }

    /// <summary>Number of arguments that a script passes, without the object itself.</summary>
    private static int Taken(IMethodSymbol method) => method.Parameters.Count(static one => one.RefKind != RefKind.Out);

    private static bool IsNew(IMethodSymbol method) => method.MethodKind == MethodKind.Constructor;

    /// <summary>
    /// Sort key for overloads: narrow parameter types are tried first (integers, then floats, <c>object</c> last).
    /// Delegates are the other way round, integer versions last: a script function that receives 2 may return a fraction,
    /// and its result type isn't known before the call.
    /// </summary>
    private static int Breadth(IParameterSymbol parameter) => parameter.Type.SpecialType switch
    {
        SpecialType.System_Int32 => 0,
        SpecialType.System_Int64 => 1,
        SpecialType.System_Single => 2,
        SpecialType.System_Double => 3,
        SpecialType.System_Object => 100,
        _ when parameter.Type is INamedTypeSymbol { DelegateInvokeMethod: { } function } && IsForWholes(function) => 20,
        _ => 10,
    };

    private static bool IsForWholes(IMethodSymbol function) =>
        function.Parameters.Select(static one => one.Type).Append(function.ReturnType)
            .Any(static type => type.SpecialType == SpecialType.System_Int32);

    private IEnumerable<string> Conditions(IMethodSymbol overload)
    {
        var takesMore = overload.Parameters.Any(static one => one.IsParams);
        yield return takesMore ? "true" : $"count <= {Names.Number(Taken(overload) + First - 1)}";
        var index = First;
        foreach (var parameter in overload.Parameters.Where(
            static one => one is { IsParams: false, RefKind: not RefKind.Out }))
        {
            var fits = $"call.Fits<{Names.Full(parameter.Type)}>({Names.Number(index)})";
            yield return parameter.IsOptional ? $"(count < {Names.Number(index)} || {fits})" : fits;
            index++;
        }
    }

    private void WriteCall(IMethodSymbol method)
    {
        var index = First;
        var arguments = new List<string>();
        foreach (var parameter in method.Parameters)
        {
            if (parameter.RefKind == RefKind.Out)
            {
                arguments.Add($"out var out_{parameter.Name}");
                continue;
            }

            var place = IsNew(method) ? method.ContainingType.Name : method.Name;
            var name = Names.Text($"'{parameter.Name}' of {place}");
            var (read, type) = parameter is { IsParams: true, Type: IArrayTypeSymbol array }
                ? ("ReadRest", array.ElementType)
                : ("Read", parameter.Type);
            var usual = parameter.IsOptional ? $", {Names.Usual(parameter)}" : "";
            arguments.Add($"call.{read}<{Names.Full(type)}>({Names.Number(index++)}, {name}{usual})");
        }

        var call = $"{target}({string.Join(", ", arguments)})";
        var hasResult = IsNew(method) || !method.ReturnsVoid;
        var result = IsNew(method) ? method.ContainingType : method.ReturnType;
        source.Line(hasResult ? $"{Names.Full(result)} result = {call};" : $"{call};");
        if (hasResult)
        {
            source.Line($"call.Give<{Names.Full(result)}>(result);");
        }

        foreach (var parameter in method.Parameters.Where(static one => one.RefKind == RefKind.Out))
        {
            source.Line($"call.Give<{Names.Full(parameter.Type)}>(out_{parameter.Name});");
        }

        source.Line($"return {Names.Number(method.Parameters.Length - Taken(method) + (hasResult ? 1 : 0))};");
    }
}
