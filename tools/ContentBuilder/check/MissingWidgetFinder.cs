using System.Reflection;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds UI elements that panels look up by name but that are missing in their templates. At run time the panel ignores the
/// missing element, so its button would simply do nothing.
/// </summary>
internal static class MissingWidgetFinder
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

        foreach (var method in MethodCodeReader.FindAll(typeof(UIReference).Assembly))
        {
            var lookups = FindLookups(method).ToList();
            if (lookups.Count == 0)
            {
                continue;
            }

            var (name, missing) = references
                .Select(template => (template.Name, Missing: lookups.FindAll(lookup => !HasWidget(template.Entries, lookup))))
                .MinBy(static template => template.Missing.Count);
            foreach (var (entry, widget) in missing)
            {
                yield return (name, $"{method.DeclaringType!.Name} looks up the {widget.Name} \"{entry}\", which doesn't exist");
            }
        }
    }

    private static bool HasWidget(IReadOnlyList<UIReference> references, (string Name, Type Widget) entry) =>
        references.Any(reference => entry.Widget.IsInstanceOfType(
            entry.Widget == typeof(SceneObject) ? reference.GetSceneObject(entry.Name)
                : reference.GetComponentByName(entry.Name)));

    /// <summary>Constant names that a method looks up. Names composed at run time are ignored.</summary>
    private static IEnumerable<(string Name, Type Widget)> FindLookups(MethodBase method) =>
        from call in MethodCodeReader.ReadCalls(method)
        where call.Given is [.., string]
        let widget = GetWidgetType(call.Called)
        where widget is not null
        select ((string)call.Given[^1], widget);

    /// <summary>Type of UI element that a call looks up. Null for other calls.</summary>
    private static Type? GetWidgetType(MethodBase method) =>
        method.DeclaringType == typeof(UIReference) && method.Name == nameof(UIReference.GetSceneObject)
            ? typeof(SceneObject)
            : method.DeclaringType == typeof(UIReferenceExtensions)
                && method.GetGenericArguments() is [{ IsGenericParameter: false } widget] ? widget : null;
}
