using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.InteropServices;

namespace FleetClient.Tests;

public sealed class CallbackTests
{
    private const BindingFlags Declared =
        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>See <see cref="Lua"/>: such a call crashes the game, but only once in many hours.</summary>
    [Fact]
    public void CallbacksUseNoLuaFunctionsWithoutGCTransition()
    {
        var quick = typeof(Lua).GetMethods(Declared)
            .Where(static method => method.IsDefined(typeof(SuppressGCTransitionAttribute)))
            .Select(static method => method.MetadataToken)
            .ToHashSet();
        Assert.Empty(
            from type in typeof(Lua).Assembly.GetTypes()
            from method in type.GetMethods(Declared)
            where method.IsDefined(typeof(UnmanagedCallersOnlyAttribute)) && Calls(method).Any(quick.Contains)
            select $"{type.Name}.{method.Name}");
    }

    /// <summary>Returns the metadata tokens of the called methods.</summary>
    private static IEnumerable<int> Calls(MethodInfo method)
    {
        var code = method.GetMethodBody()!.GetILAsByteArray()!;
        return Enumerable.Range(0, code.Length - sizeof(int))
            .Where(place => code[place] == OpCodes.Call.Value)
            .Select(place => BitConverter.ToInt32(code, place + 1));
    }
}
