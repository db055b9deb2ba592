/*
 * Generates a sealed class that implements a port interface by forwarding each abstract method to
 * a Lua table. The public Write emits the class shell and calls the private Write for each method.
 * A generated method opens a ScriptInvocation for its name, pushes the arguments in order, and
 * then runs the call or asks for its result. ListWriter registers a factory that creates this
 * class from a table.
 */
using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>Generates the C# class behind a script port: an interface that a Lua table implements.</summary>
internal static class PortWriter
{
    public static string GetClassName(INamedTypeSymbol port) => $"{Names.ToIdentifier(port)}_Port";

    public static string Write(INamedTypeSymbol port)
    {
        var source = new SourceBuilder();
        source.Line("namespace FleetClient;");
        source.Line($"internal sealed class {GetClassName(port)}(ScriptTable table)");
        source.Line($"    : ScriptPort(table), {Names.GetFullName(port)}");
        source.Line("{");
        // AllInterfaces doesn't contain the port itself, so it is put in front. Methods with a
        // default body aren't abstract and keep that body.
        var methods = port.AllInterfaces.Insert(0, port).SelectMany(static interfaceType => interfaceType.GetMembers())
            .OfType<IMethodSymbol>().Where(static method => method is { IsStatic: false, IsAbstract: true });
        foreach (var method in methods)
        {
            Write(source, method);
        }

        source.Line("}");
        return source.ToString();
    }

    private static void Write(SourceBuilder source, IMethodSymbol method)
    {
        var (name, returnType) = (Names.EscapeKeyword(method.Name), Names.GetFullName(method.ReturnType));
        var parameters = method.Parameters.Select(
            static parameter => $"{Names.GetFullName(parameter.Type)} {Names.EscapeKeyword(parameter.Name)}");
        // The name_ prefix makes even a keyword a valid field name, so the unescaped method name
        // is used here and in the invocation below.
        source.Line($"private static readonly ScriptName name_{method.Name} = new({Names.Text(method.Name)});");
        // An explicit implementation has no access modifier and must name the interface that
        // declares the method, which can be a base interface of the port.
        source.Line($"{returnType} {Names.GetFullName(method.ContainingType)}.{name}({string.Join(", ", parameters)})");
        source.Line("{");
        // The using declaration disposes the invocation even if the call throws, and only after a
        // return value has been read.
        source.Line($"using var thisCall = new ScriptInvocation(Table, name_{method.Name});");
        foreach (var parameter in method.Parameters)
        {
            source.Line($"thisCall.Push<{Names.GetFullName(parameter.Type)}>({Names.EscapeKeyword(parameter.Name)});");
        }

        // A method "int Count()" ends in: return thisCall.Ask<int>("Count");
        source.Line(method.ReturnsVoid
            ? "thisCall.Run();"
            : $"return thisCall.Ask<{returnType}>({Names.Text(method.Name)});");
        source.Line("}");
    }
}
