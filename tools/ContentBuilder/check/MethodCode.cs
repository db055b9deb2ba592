/*
 * Decodes the IL of methods to find calls with constant arguments. FindAll lists an assembly's
 * methods and constructors, and ReadCalls walks through one of them. It collects constants until
 * another instruction ends the run, and hands them out if that instruction refers to a method.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace FleetClient.ContentBuilder;

/// <summary>Reads from compiled code what it calls with which constants, so that content can be held against it.</summary>
internal static class MethodCode
{
    /// <summary>
    /// DeclaredOnly keeps inherited methods from being read again for each subclass.
    /// </summary>
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Static | BindingFlags.Instance;

    private static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    public static IEnumerable<MethodBase> FindAll(Assembly assembly) => assembly.GetTypes().SelectMany(static type =>
        type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)));

    /// <summary>Each call, and the texts, whole numbers and nulls (<see cref="DBNull"/>) that stand right before it.</summary>
    public static IEnumerable<(MethodBase Called, IReadOnlyList<object> Given)> ReadCalls(MethodBase method)
    {
        // Abstract methods have no body and so give no calls.
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        List<object> given = [];
        for (var i = 0; i < code.Length;)
        {
            // 0xFE starts a two-byte opcode: FE 01 becomes 0xFE01, cast to short because
            // OpCode.Value is one.
            var op = codes[code[i] == 0xFE ? (short)(0xFE00 | code[i + 1]) : code[i]];
            i += op.Size;
            // InlineMethod also covers newobj and ldftn, so constructors and delegate targets are
            // returned too.
            if (op.OperandType == OperandType.InlineMethod && Resolve(method, BitConverter.ToInt32(code, i)) is { } called)
            {
                yield return (called, given);
            }

            if (op == OpCodes.Ldstr)
            {
                // A new list each time, so that lists already handed out don't change.
                given = [.. given, method.Module.ResolveString(BitConverter.ToInt32(code, i))];
            }
            else if (op == OpCodes.Ldnull)
            {
                given = [.. given, DBNull.Value];
            }
            else if (FindNumber(op, code, i) is { } number)
            {
                given = [.. given, number];
            }
            else
            {
                given = [];
            }

            // Skips the operand; a wrong size would make the next step decode operand bytes as
            // opcodes. A switch with 3 targets takes 4 + 4 * 3 = 16 bytes.
            i += op.OperandType switch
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

    /// <summary>
    /// Tokens may refer to the caller's type parameters. Constructors don't support
    /// GetGenericArguments, hence the null.
    /// </summary>
    private static MethodBase? Resolve(MethodBase caller, int token) => caller.Module.ResolveMethod(
        token, caller.DeclaringType?.GetGenericArguments(), caller is MethodInfo ? caller.GetGenericArguments() : null);

    /// <summary>
    /// The short forms have consecutive opcodes from -1 to 8, so subtracting the one for 0 gives
    /// the number: 0x15 - 0x16 = -1.
    /// </summary>
    private static int? FindNumber(OpCode op, byte[] code, int at) =>
        op == OpCodes.Ldc_I4_S ? (sbyte)code[at]
        : op == OpCodes.Ldc_I4 ? BitConverter.ToInt32(code, at)
        : op.Value >= OpCodes.Ldc_I4_M1.Value && op.Value <= OpCodes.Ldc_I4_8.Value ? op.Value - OpCodes.Ldc_I4_0.Value
        : null;
}
