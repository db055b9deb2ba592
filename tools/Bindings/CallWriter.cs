/*
 * Turns a set of C# overloads into generated code that reads Lua arguments, calls the method and
 * gives back its results. Write either emits a single call directly or a chain of if blocks, with
 * tests from CreateConditions and bodies from WriteCall. Both number the arguments alike, starting
 * at First and skipping out parameters, so a change to the numbering in one must be made in the
 * other. The caller opens the surrounding function and closes it afterwards.
 */
using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>
/// Generates a method call. Of several overloads, the generated code picks the first one whose parameters match the Lua
/// values.
/// </summary>
/// <param name="target">Expression before the argument list, such as <c>self.Name</c>.</param>
internal sealed class CallWriter(SourceBuilder source, string target, bool isStatic)
{
    /// <summary>
    /// Lua index of the first real argument. For instance methods, index 1 is the object itself.
    /// </summary>
    private int First { get; } = isStatic ? 1 : 2;

    public void Write(List<IMethodSymbol> overloads)
    {
        // A single method needs no tests: the generated reads handle the arguments directly.
        if (overloads.Count == 1)
        {
            WriteCall(overloads[0]);
            return;
        }

        source.Line("var count = call.Count();");
        // Fewer arguments come first, then the lower sum of priorities. Set(int) has 0, Set(float)
        // 2 and Set(object) 100, so they are tried in this order. The sort is stable, so ties keep
        // the order of the list.
        foreach (var overload in overloads.OrderBy(GetArgumentCount).ThenBy(static method => method.Parameters.Sum(GetPriority)))
        {
            source.Line($"if ({string.Join(" && ", CreateConditions(overload))})");
            source.Line("{");
            WriteCall(overload);
            source.Line("}");
        }

        // Reached in the generated code only if no block matched, because each block ends with a
        // return.
        var message = Names.Text($"No overload of '{overloads[0].Name}' accepts these arguments");
        source.Line($"throw new ScriptException({message});");
    }

    /// <summary>Number of arguments that a script passes, without the object itself.</summary>
    private static int GetArgumentCount(IMethodSymbol method) =>
        method.Parameters.Count(static parameter => parameter.RefKind != RefKind.Out);

    private static bool IsConstructor(IMethodSymbol method) => method.MethodKind == MethodKind.Constructor;

    /// <summary>
    /// Sort key for overloads: narrow parameter types are tried first (integers, then floats, <c>object</c> last).
    /// Delegates are the other way round, integer versions last: a script function that receives 2 may return a fraction,
    /// and its result type isn't known before the call.
    /// </summary>
    private static int GetPriority(IParameterSymbol parameter) => parameter.Type.SpecialType switch
    {
        SpecialType.System_Int32 => 0,
        SpecialType.System_Int64 => 1,
        SpecialType.System_Single => 2,
        SpecialType.System_Double => 3,
        SpecialType.System_Object => 100,
        _ when parameter.Type is INamedTypeSymbol { DelegateInvokeMethod: { } function } && UsesIntegers(function) => 20,
        _ => 10,
    };

    /// <summary>
    /// True if a parameter or the result is an int. Other integer types, such as long, don't count.
    /// </summary>
    private static bool UsesIntegers(IMethodSymbol function) =>
        function.Parameters.Select(static parameter => parameter.Type).Append(function.ReturnType)
            .Any(static type => type.SpecialType == SpecialType.System_Int32);

    private IEnumerable<string> CreateConditions(IMethodSymbol overload)
    {
        var hasParams = overload.Parameters.Any(static parameter => parameter.IsParams);
        // Only an upper limit. An instance method with two arguments allows 2 + 2 - 1 = 3 values,
        // including the object. With a params array there is no limit, and "true" keeps the
        // condition valid if nothing follows it.
        yield return hasParams ? "true" : $"count <= {Names.Number(GetArgumentCount(overload) + First - 1)}";
        var index = First;
        foreach (var parameter in overload.Parameters.Where(
            static parameter => parameter is { IsParams: false, RefKind: not RefKind.Out }))
        {
            var condition = $"call.Fits<{Names.GetFullName(parameter.Type)}>({Names.Number(index)})";
            // An optional parameter also matches if the script passed too few values to reach its
            // index.
            yield return parameter.IsOptional ? $"(count < {Names.Number(index)} || {condition})" : condition;
            index++;
        }
    }

    private void WriteCall(IMethodSymbol method)
    {
        var index = First;
        var arguments = new List<string>();
        var listUpdates = new List<string>();
        foreach (var parameter in method.Parameters)
        {
            if (parameter.RefKind == RefKind.Out)
            {
                // Scripts don't pass out parameters, so the index stays the same. The variable is
                // given back after the call.
                arguments.Add($"out var out_{parameter.Name}");
                continue;
            }

            // The symbol name of a constructor is ".ctor", so messages use the name of the type
            // instead.
            var memberName = IsConstructor(method) ? method.ContainingType.Name : method.Name;
            var name = Names.Text($"'{parameter.Name}' of {memberName}");
            // A params array takes all values from this index on, each read as the array's element
            // type.
            var (readMethod, type) = parameter is { IsParams: true, Type: IArrayTypeSymbol array }
                ? ("ReadRest", array.ElementType)
                : ("Read", parameter.Type);
            var defaultValue = parameter.IsOptional ? $", {Names.GetDefaultValue(parameter)}" : "";
            var value = $"call.{readMethod}<{Names.GetFullName(type)}>({Names.Number(index)}, {name}{defaultValue})";
            // A list needs a variable of its own, because the code after the call passes the same
            // list to WriteBack, along with the index it came from.
            if (parameter.Type is INamedTypeSymbol { Name: "List", Arity: 1 })
            {
                source.Line($"var list_{parameter.Name} = {value};");
                listUpdates.Add($"call.WriteBack({Names.Number(index)}, list_{parameter.Name});");
                value = $"list_{parameter.Name}";
            }

            arguments.Add(value);
            index++;
        }

        var call = $"{target}({string.Join(", ", arguments)})";
        var hasResult = IsConstructor(method) || !method.ReturnsVoid;
        var result = IsConstructor(method) ? method.ContainingType : method.ReturnType;
        source.Line(hasResult ? $"{Names.GetFullName(result)} result = {call};" : $"{call};");
        // Comes after the call, when the method has made its changes to the lists.
        listUpdates.ForEach(source.Line);
        if (hasResult)
        {
            source.Line($"call.Give<{Names.GetFullName(result)}>(result);");
        }

        foreach (var parameter in method.Parameters.Where(static parameter => parameter.RefKind == RefKind.Out))
        {
            source.Line($"call.Give<{Names.GetFullName(parameter.Type)}>(out_{parameter.Name});");
        }

        // Number of values given to Lua: the out parameters plus the result. For bool
        // TryGet(string key, out int value), that is 2 - 1 + 1 = 2, the bool first.
        source.Line($"return {Names.Number(method.Parameters.Length - GetArgumentCount(method) + (hasResult ? 1 : 0))};");
    }
}
