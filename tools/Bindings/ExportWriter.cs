/*
 * Writes one static class per exported type, with a function for each way a script can use a
 * member. Write handles the methods first, then fields, properties and events, then the
 * constructors, and finally Describe, which registers everything. Each step appends code to source
 * and a line to registrations. The two must stay in step, because the number of registrations so
 * far also names the next function.
 */
using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>Generates the C functions for the members of an exported type, and the code that registers them.</summary>
internal sealed class ExportWriter(INamedTypeSymbol type, MemberList members)
{
    /// <summary>
    /// Shared with the CallWriter instances, which write the bodies of functions begun here.
    /// </summary>
    private readonly SourceBuilder source = new();
    /// <summary>
    /// Lines for the body of Describe. Its count numbers the functions, so exactly one line must be
    /// added after each function and before the next one begins; otherwise two would have the same
    /// name.
    /// </summary>
    private readonly List<string> registrations = [];
    private readonly string typeName = Names.GetFullName(type);

    public static string GetClassName(INamedTypeSymbol type) => $"{Names.ToIdentifier(type)}_Offer";

    public string Write()
    {
        source.Line("namespace FleetClient;");
        source.Line("using System.Runtime.CompilerServices;");
        source.Line("using System.Runtime.InteropServices;");
        source.Line($"internal static unsafe class {GetClassName(type)}");
        source.Line("{");
        // Overloads share one Lua function that chooses among them. Static and instance methods
        // are kept apart because their arguments start at different indexes.
        foreach (var group in members.All.OfType<IMethodSymbol>().GroupBy(static method => (method.Name, method.IsStatic)))
        {
            WriteMethod(group.Key.Name, [.. group], group.Key.IsStatic);
        }

        // Handles the other kinds of members. Methods match no case in the switch and are skipped.
        foreach (var member in members.All)
        {
            Write(member);
        }

        // Constructors become a static function "new". Its target includes the keyword, so the
        // generated call reads as an object creation.
        if (members.Constructors.ToList() is { Count: > 0 } constructors)
        {
            var function = BeginFunction(isStatic: true);
            new CallWriter(source, $"new {typeName}", isStatic: true).Write(constructors);
            source.Line("}");
            registrations.Add($"members.Static(\"new\", &{function});");
        }

        // Must be written last, when all registrations are known.
        source.Line("internal static void Describe(ScriptMembers members)");
        source.Line("{");
        registrations.ForEach(source.Line);
        source.Line("}");
        source.Line("}");
        return source.ToString();
    }

    private void Write(ISymbol member)
    {
        switch (member)
        {
            // Must come before the general field case, which would match constants, too. A
            // constant needs no function, as its value is registered directly.
            case IFieldSymbol { HasConstantValue: true } constant:
                var constantType = type.TypeKind == TypeKind.Enum ? typeName : Names.GetFullName(constant.Type);
                registrations.Add(
                    $"members.Value<{constantType}>({Names.Text(member.Name)}, {typeName}.{Names.EscapeKeyword(member.Name)});");
                break;
            case IFieldSymbol field:
                // A readonly field gets only a getter, since the generated assignment wouldn't
                // compile.
                WriteAccess(field, field.Type, canRead: true, canWrite: !field.IsReadOnly);
                break;
            case IPropertySymbol property:
                WriteAccess(property, property.Type, IsAccessible(property.GetMethod), IsAccessible(property.SetMethod));
                break;
            case IEventSymbol eventSymbol:
                WriteEvent(eventSymbol, "Add", "+=");
                WriteEvent(eventSymbol, "Remove", "-=");
                break;
        }
    }

    /// <summary>
    /// False for a missing accessor, one that isn't public, and an init accessor, which can't be
    /// called on an existing object.
    /// </summary>
    private static bool IsAccessible(IMethodSymbol? accessor) =>
        accessor is { DeclaredAccessibility: Accessibility.Public, IsInitOnly: false };

    private void WriteMethod(string name, List<IMethodSymbol> overloads, bool isStatic)
    {
        var function = BeginFunction(isStatic);
        new CallWriter(source, $"{GetTarget(isStatic)}.{Names.EscapeKeyword(name)}", isStatic).Write(overloads);
        source.Line("}");
        registrations.Add($"members.{(isStatic ? "Static" : "Method")}({Names.Text(name)}, &{function});");
    }

    private void WriteAccess(ISymbol member, ITypeSymbol memberType, bool canRead, bool canWrite)
    {
        var (name, target) = (Names.Text(member.Name), $"{GetTarget(member.IsStatic)}.{Names.EscapeKeyword(member.Name)}");
        var prefix = member.IsStatic ? "Static" : "";
        if (canRead)
        {
            // Static members are registered with the outer function F, which catches exceptions.
            // Instance members are registered with the inner function Do alone, so whatever calls
            // it must handle them.
            var function = member.IsStatic ? BeginFunction(isStatic: true) : BeginInnerFunction(isStatic: false);
            source.Line($"call.Give<{Names.GetFullName(memberType)}>({target});");
            source.Line("return 1;");
            source.Line("}");
            registrations.Add($"members.{prefix}Get({name}, &{function});");
        }

        if (canWrite)
        {
            // Lua passes the object, the member's name and the value, so the value is argument 3.
            var function = member.IsStatic ? BeginFunction(isStatic: true) : BeginInnerFunction(isStatic: false);
            source.Line($"{target} = call.Read<{Names.GetFullName(memberType)}>({(member.IsStatic ? "1" : "3")}, {name});");
            source.Line("return 0;");
            source.Line("}");
            registrations.Add($"members.{prefix}Set({name}, &{function});");
        }
    }

    private void WriteEvent(IEventSymbol eventSymbol, string prefix, string assignment)
    {
        var name = prefix + eventSymbol.Name;
        // A member of the type that already has this name, such as a method AddClosed beside an
        // event Closed, takes precedence and isn't registered twice.
        if (members.All.Exists(member => member.Name == name))
        {
            return;
        }

        // For instance events, argument 1 is the object and the handler follows it.
        var argumentIndex = eventSymbol.IsStatic ? "1" : "2";
        var function = BeginFunction(eventSymbol.IsStatic);
        source.Line($"{GetTarget(eventSymbol.IsStatic)}.{Names.EscapeKeyword(eventSymbol.Name)} {assignment} "
            + $"call.Read<{Names.GetFullName(eventSymbol.Type)}>({argumentIndex}, {Names.Text(name)});");
        source.Line("return 0;");
        source.Line("}");
        registrations.Add($"members.{(eventSymbol.IsStatic ? "Static" : "Method")}({Names.Text(name)}, &{function});");
    }

    private string GetTarget(bool isStatic) => isStatic ? typeName : "self";

    /// <summary>
    /// Begins a function that Lua calls, and an inner one for the work. They are separate because calls into Lua are slower
    /// inside a method with try and catch.
    /// </summary>
    private string BeginFunction(bool isStatic)
    {
        // With three registrations so far, this writes F3 and Do3. The caller then adds the fourth
        // registration, and the next function becomes F4.
        var number = Names.Number(registrations.Count);
        source.Line("[UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]");
        source.Line($"private static int F{number}(nint state)");
        source.Line("{");
        // The flag is off while C# code runs and on again when control returns to Lua. It is
        // restored in a finally block, so a failed call restores it as well.
        source.Line("ScriptTurn.IsRunningScripts = false;");
        source.Line("try");
        source.Line("{");
        source.Line($"return Do{number}(state);");
        source.Line("}");
        // An exception must not leave a function that native code calls, so it is turned into a
        // script error here.
        source.Line("catch (System.Exception error)");
        source.Line("{");
        source.Line("return new ScriptCall(state).Fail(error);");
        source.Line("}");
        source.Line("finally");
        source.Line("{");
        source.Line("ScriptTurn.IsRunningScripts = true;");
        source.Line("}");
        source.Line("}");
        // Leaves the inner function open: the caller writes its body and the closing brace.
        BeginInnerFunction(isStatic);
        return $"F{number}";
    }

    /// <summary>Begins a function that only C# code calls. The caller handles exceptions.</summary>
    private string BeginInnerFunction(bool isStatic)
    {
        var function = $"Do{Names.Number(registrations.Count)}";
        // Inlining could merge the work into the method with try and catch, and undo the
        // separation.
        source.Line("[MethodImpl(MethodImplOptions.NoInlining)]");
        source.Line($"private static int {function}(nint state)");
        source.Line("{");
        source.Line("var call = new ScriptCall(state);");
        if (!isStatic)
        {
            // If the first argument isn't a usable object, the function ends with 0 results and
            // the member isn't touched.
            source.Line($"if (!call.Self<{typeName}>(out var self)) return 0;");
        }

        return function;
    }
}
