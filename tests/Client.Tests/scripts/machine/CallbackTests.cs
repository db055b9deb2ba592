using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.InteropServices;

namespace FleetClient.Tests;

public sealed class CallbackTests
{
    private const BindingFlags Declared = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public
        | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<int, MethodInfo> methods = typeof(Lua).Assembly.GetTypes()
        .SelectMany(static type => type.GetMethods(Declared)).ToDictionary(static method => method.MetadataToken);

    /// <summary>See <see cref="Lua"/>: such a call crashes the game, but only once in many hours.</summary>
    [Fact]
    public void CallbacksUseNoLuaFunctionsWithoutGCTransition() => Assert.Empty(
        from method in methods.Values
        where method.IsDefined(typeof(UnmanagedCallersOnlyAttribute))
        from called in WithInlined(method, [])
        where called.IsDefined(typeof(SuppressGCTransitionAttribute))
        select $"{method.DeclaringType!.Name}.{method.Name}: {called.Name}");

    /// <summary>Returns a method and all that it calls, directly or through methods that the compiler may inline.</summary>
    private static HashSet<MethodInfo> WithInlined(MethodInfo method, HashSet<MethodInfo> found)
    {
        if (found.Add(method) && !method.MethodImplementationFlags.HasFlag(MethodImplAttributes.NoInlining))
        {
            var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
            for (var place = 0; place < code.Length - sizeof(int); place++)
            {
                if ((code[place] == OpCodes.Call.Value || code[place] == OpCodes.Callvirt.Value)
                    && methods.TryGetValue(BitConverter.ToInt32(code, place + 1), out var called))
                {
                    WithInlined(called, found);
                }
            }
        }

        return found;
    }
}
