using System.Reflection;
using System.Reflection.Emit;

namespace FleetClient.ContentBuilder;

/// <summary>Reads method calls and their constant arguments from compiled code, to compare them with the content.</summary>
internal static class MethodCodeReader
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Static | BindingFlags.Instance;

    private static readonly Dictionary<short, OpCode> opCodes = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    public static IEnumerable<MethodBase> FindAll(Assembly assembly) => assembly.GetTypes().SelectMany(static type =>
        type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)));

    /// <summary>
    /// Each call with the constants directly before it: strings, integers and nulls (as <see cref="DBNull"/>).
    /// </summary>
    public static IEnumerable<(MethodBase Called, IReadOnlyList<object> Given)> ReadCalls(MethodBase method)
    {
        List<object> constants = [];
        foreach (var instruction in Read(method))
        {
            if (instruction is MethodBase calledMethod)
            {
                yield return (calledMethod, constants);
            }

            constants = instruction is string or int or DBNull ? [.. constants, instruction] : [];
        }
    }

    /// <summary>
    /// Decodes a method's instructions into the constants that it loads (strings, integers, nulls as <see cref="DBNull"/>)
    /// and the methods that it calls.
    /// </summary>
    /// <returns>One element per instruction. Null for all other instructions.</returns>
    public static IEnumerable<object?> Read(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var i = 0; i < code.Length;)
        {
            var opCode = opCodes[code[i] == 0xFE ? (short)(0xFE00 | code[i + 1]) : code[i]];
            i += opCode.Size;
            yield return opCode == OpCodes.Ldstr ? method.Module.ResolveString(BitConverter.ToInt32(code, i))
                : opCode.OperandType == OperandType.InlineMethod ? Resolve(method, BitConverter.ToInt32(code, i))
                : opCode == OpCodes.Ldnull ? DBNull.Value
                : ReadInteger(opCode, code, i);
            i += opCode.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, i),
                _ => 4,
            };
        }
    }

    private static MethodBase? Resolve(MethodBase caller, int token) => caller.Module.ResolveMethod(
        token, caller.DeclaringType?.GetGenericArguments(), caller is MethodInfo ? caller.GetGenericArguments() : null);

    private static int? ReadInteger(OpCode opCode, byte[] code, int offset) =>
        opCode == OpCodes.Ldc_I4_S ? (sbyte)code[offset]
        : opCode == OpCodes.Ldc_I4 ? BitConverter.ToInt32(code, offset)
        : opCode.Value >= OpCodes.Ldc_I4_M1.Value && opCode.Value <= OpCodes.Ldc_I4_8.Value
            ? opCode.Value - OpCodes.Ldc_I4_0.Value
        : null;
}
