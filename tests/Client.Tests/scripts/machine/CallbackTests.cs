/*
 * Guards a rule on native callbacks: a method marked UnmanagedCallersOnly must not reach a Lua
 * function marked SuppressGCTransition. The test indexes the assembly's methods by metadata token,
 * then follows the call instructions in each callback's IL and reports every forbidden function
 * found.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.InteropServices;

namespace FleetClient.Tests;

public sealed class CallbackTests
{
    /// <summary>
    /// DeclaredOnly lists a method just under its declaring type. Inherited duplicates would make
    /// ToDictionary throw on a repeated token.
    /// </summary>
    private const BindingFlags DeclaredMembers = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public
        | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<int, MethodInfo> methods = typeof(Lua).Assembly.GetTypes()
        .SelectMany(static type => type.GetMethods(DeclaredMembers)).ToDictionary(static method => method.MetadataToken);

    /// <summary>See <see cref="Lua"/>: such a call crashes the game, but only once in many hours.</summary>
    [Fact]
    public void CallbacksUseNoLuaFunctionsWithoutGCTransition() => Assert.Empty(
        from method in methods.Values
        where method.IsDefined(typeof(UnmanagedCallersOnlyAttribute))
        from calledMethod in FindCalledMethods(method, [])
        where calledMethod.IsDefined(typeof(SuppressGCTransitionAttribute))
        select $"{method.DeclaringType!.Name}.{method.Name}: {calledMethod.Name}");

    /// <summary>Returns a method and all that it calls, directly or through methods that the compiler may inline.</summary>
    private static HashSet<MethodInfo> FindCalledMethods(MethodInfo method, HashSet<MethodInfo> methodsFound)
    {
        // Add returns false for a method already visited, which ends recursion in call cycles. A
        // NoInlining method is recorded, but its body is not searched.
        if (methodsFound.Add(method) && !method.MethodImplementationFlags.HasFlag(MethodImplAttributes.NoInlining))
        {
            var ilCode = method.GetMethodBody()?.GetILAsByteArray() ?? [];
            // Tries every byte offset instead of decoding instructions, so operand bytes may be
            // taken for a call; that can add a method but not miss a direct one. The bound leaves
            // room for the opcode and its four-byte token. Tokens that aren't in the index, such
            // as those of other assemblies' methods, are passed over.
            for (var offset = 0; offset < ilCode.Length - sizeof(int); offset++)
            {
                if ((ilCode[offset] == OpCodes.Call.Value || ilCode[offset] == OpCodes.Callvirt.Value)
                    && methods.TryGetValue(BitConverter.ToInt32(ilCode, offset + 1), out var calledMethod))
                {
                    FindCalledMethods(calledMethod, methodsFound);
                }
            }
        }

        return methodsFound;
    }
}
