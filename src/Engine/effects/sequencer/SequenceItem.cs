using System.Reflection;

namespace FleetEngine;

/// <summary>
/// Base class of all elements in the cut scene editor. Some members here and in derived classes start with a lower-case
/// letter, because the editor's files use these names.
/// </summary>
public abstract class SequenceItem
{
    /// <summary>Called once, after the item was added to its parent.</summary>
    protected virtual void OnCreate()
    {
    }

    /// <summary>Creates an item and adds it to its parent.</summary>
    /// <exception cref="InvalidOperationException">
    /// The class can't be added to this parent, see <see cref="AttachableAttribute"/>.
    /// </exception>
    internal static T CreateItem<T>(object parent, Action<T> attach)
        where T : SequenceItem, new() => CreateItem(typeof(T), parent, attach);

    /// <inheritdoc cref="CreateItem{T}(object, Action{T})"/>
    internal static T CreateItem<T>(Type itemType, object parent, Action<T> attach)
        where T : SequenceItem
    {
        var parentTypes = itemType.GetCustomAttribute<AttachableAttribute>()?.Types;
        if (parentTypes is not null && !Array.Exists(parentTypes, parentType => parentType.IsInstanceOfType(parent)))
        {
            throw new InvalidOperationException($"A {itemType.Name} can't be added to a {parent.GetType().Name}.");
        }

        var item = (T)Activator.CreateInstance(itemType)!;
        attach(item);
        item.OnCreate();
        return item;
    }
}
