using System.Reflection;
using System.Reflection.Emit;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Compares the entries that panels ask their templates for with those that there are. A panel goes on without one that is
/// missing, so players would only see that nothing happens.
/// </summary>
internal static class AskedEntries
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Static | BindingFlags.Instance;

    private static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    /// <summary>What one method asks for has to be in one template. Content without panels lacks nothing.</summary>
    public static IEnumerable<string> FindMissing(IReadOnlyList<SceneObject> templates)
    {
        var references = templates.Select(static template => (
            template.Name, Entries: template.GetComponentsInChildren<UIReference>(includeInactive: true)))
            .Where(static template => template.Entries.Length > 0).ToList();
        if (references.Count == 0)
        {
            yield break;
        }

        foreach (var method in typeof(UIReference).Assembly.GetTypes().SelectMany(static type =>
            type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))))
        {
            var asked = Read(method).ToList();
            if (asked.Count == 0)
            {
                continue;
            }

            var (name, missing) = references
                .Select(template => (template.Name, Missing: asked.FindAll(one => !Has(template.Entries, one))))
                .MinBy(static template => template.Missing.Count);
            foreach (var (entry, widget) in missing)
            {
                yield return $"{method.DeclaringType!.Name} asks for a {widget.Name} \"{entry}\", which {name} hasn't";
            }
        }
    }

    private static bool Has(IReadOnlyList<UIReference> references, (string Name, Type Widget) entry) =>
        references.Any(one => entry.Widget.IsInstanceOfType(
            entry.Widget == typeof(SceneObject) ? one.GetSceneObject(entry.Name) : one.GetComponentByName(entry.Name)));

    /// <summary>The names that stand in a method. Those that it puts together are left out.</summary>
    private static IEnumerable<(string Name, Type Widget)> Read(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        string? text = null;
        for (var i = 0; i < code.Length;)
        {
            var op = codes[code[i] == 0xFE ? (short)(0xFE00 | code[i + 1]) : code[i]];
            i += op.Size;
            if (text is not null && op.OperandType == OperandType.InlineMethod && FindWidget(method, BitConverter.ToInt32(code, i)) is { } widget)
            {
                yield return (text, widget);
            }

            text = op == OpCodes.Ldstr ? method.Module.ResolveString(BitConverter.ToInt32(code, i)) : null;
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

    /// <summary>What kind of entry a call asks for; none when it does something else.</summary>
    private static Type? FindWidget(MethodBase caller, int token)
    {
        var called = caller.Module.ResolveMethod(
            token, caller.DeclaringType?.GetGenericArguments(), caller is MethodInfo ? caller.GetGenericArguments() : null);
        return called?.DeclaringType == typeof(UIReference) && called.Name == nameof(UIReference.GetSceneObject)
            ? typeof(SceneObject)
            : called?.DeclaringType == typeof(UIReferenceWidgets)
                && called.GetGenericArguments() is [{ IsGenericParameter: false } widget] ? widget : null;
    }
}
