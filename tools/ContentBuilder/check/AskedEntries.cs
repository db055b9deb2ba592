using System.Reflection;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Compares the entries that panels ask their templates for with those that there are. A panel goes on without one that is
/// missing, so players would only see that nothing happens.
/// </summary>
internal static class AskedEntries
{
    /// <summary>What one method asks for has to be in one template. Content without panels lacks nothing.</summary>
    /// <returns>Each with the name of the template that lacks it.</returns>
    public static IEnumerable<(string Template, string Problem)> FindMissing(IReadOnlyList<SceneObject> templates)
    {
        var references = templates.Select(static template => (
            template.Name, Entries: template.GetComponentsInChildren<UIReference>(includeInactive: true)))
            .Where(static template => template.Entries.Length > 0).ToList();
        if (references.Count == 0)
        {
            yield break;
        }

        foreach (var method in MethodCode.FindAll(typeof(UIReference).Assembly))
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
                yield return (name, $"{method.DeclaringType!.Name} asks for a {widget.Name} \"{entry}\", which isn't there");
            }
        }
    }

    private static bool Has(IReadOnlyList<UIReference> references, (string Name, Type Widget) entry) =>
        references.Any(one => entry.Widget.IsInstanceOfType(
            entry.Widget == typeof(SceneObject) ? one.GetSceneObject(entry.Name) : one.GetComponentByName(entry.Name)));

    /// <summary>The names that stand in a method. Those that it puts together are left out.</summary>
    private static IEnumerable<(string Name, Type Widget)> Read(MethodBase method) =>
        from call in MethodCode.ReadCalls(method)
        where call.Given is [.., string]
        let widget = FindWidget(call.Called)
        where widget is not null
        select ((string)call.Given[^1], widget);

    /// <summary>What kind of entry a call asks for; none when it does something else.</summary>
    private static Type? FindWidget(MethodBase called) =>
        called.DeclaringType == typeof(UIReference) && called.Name == nameof(UIReference.GetSceneObject)
            ? typeof(SceneObject)
            : called.DeclaringType == typeof(UIReferenceWidgets)
                && called.GetGenericArguments() is [{ IsGenericParameter: false } widget] ? widget : null;
}
