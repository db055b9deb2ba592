using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>Generates the C# class behind a script port: an interface that a Lua table implements.</summary>
internal static class PortWriter
{
    public static string ClassName(INamedTypeSymbol port) => $"{Names.Plain(port)}_Port";

    public static string Write(INamedTypeSymbol port)
    {
        var source = new Source();
        source.Line("namespace FleetClient;");
        source.Line($"internal sealed class {ClassName(port)}(ScriptTable table)");
        source.Line($"    : ScriptPort(table), {Names.Full(port)}");
        source.Line("{");
        var operations = port.AllInterfaces.Insert(0, port).SelectMany(static face => face.GetMembers())
            .OfType<IMethodSymbol>().Where(static method => method is { IsStatic: false, IsAbstract: true });
        foreach (var operation in operations)
        {
            Write(source, operation);
        }

        source.Line("}");
        return source.ToString();
    }

    private static void Write(Source source, IMethodSymbol operation)
    {
        var (name, result) = (Names.Safe(operation.Name), Names.Full(operation.ReturnType));
        var parameters = operation.Parameters.Select(static one => $"{Names.Full(one.Type)} {Names.Safe(one.Name)}");
        source.Line($"private static readonly ScriptName name_{operation.Name} = new({Names.Text(operation.Name)});");
        source.Line($"{result} {Names.Full(operation.ContainingType)}.{name}({string.Join(", ", parameters)})");
        source.Line("{");
        source.Line($"using var thisCall = new ScriptInvocation(Table, name_{operation.Name});");
        foreach (var parameter in operation.Parameters)
        {
            source.Line($"thisCall.Push<{Names.Full(parameter.Type)}>({Names.Safe(parameter.Name)});");
        }

        source.Line(operation.ReturnsVoid
            ? "thisCall.Run();"
            : $"return thisCall.Ask<{result}>({Names.Text(operation.Name)});");
        source.Line("}");
    }
}
