using System.Reflection;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds UI elements that panels look up by name but that are missing in their templates. At run time the panel ignores the
/// missing element, so its button would simply do nothing.
/// </summary>
internal static class AskedEntries
{
    /// <summary>
    /// Assumes that all elements that a method looks up belong to the same template, and compares with the best match.
    /// Returns nothing if the content has no panels.
    /// </summary>
    /// <returns>Each missing element with the name of the template.</returns>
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
                yield return (name, $"{method.DeclaringType!.Name} looks up the {widget.Name} \"{entry}\", which doesn't exist");
            }
        }
    }

    private static bool Has(IReadOnlyList<UIReference> references, (string Name, Type Widget) entry) =>
        references.Any(one => entry.Widget.IsInstanceOfType(
            entry.Widget == typeof(SceneObject) ? one.GetSceneObject(entry.Name) : one.GetComponentByName(entry.Name)));

    /// <summary>Constant names that a method looks up. Names composed at run time are ignored.</summary>
    private static IEnumerable<(string Name, Type Widget)> Read(MethodBase method) =>
        from call in MethodCode.ReadCalls(method)
        where call.Given is [.., string]
        let widget = FindWidget(call.Called)
        where widget is not null
        select ((string)call.Given[^1], widget);

    /// <summary>Type of UI element that a call looks up. Null for other calls.</summary>
    private static Type? FindWidget(MethodBase called) =>
        called.DeclaringType == typeof(UIReference) && called.Name == nameof(UIReference.GetSceneObject)
            ? typeof(SceneObject)
            : called.DeclaringType == typeof(UIReferenceWidgets)
                && called.GetGenericArguments() is [{ IsGenericParameter: false } widget] ? widget : null;
}
