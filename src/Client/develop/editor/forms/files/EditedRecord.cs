/*
 * Presents an emitter or ship model as a flat list of editable items by walking the record's lists
 * through reflection. The constructor rejects incomplete records before anything is listed. Each
 * item carries callbacks that change the live lists through Insert and Remove, which renumber the
 * ids afterwards. Serialize and GetError work on the same root object, so they see these edits at
 * once.
 */
using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using FleetClient;
using Orv;

namespace XPlay;

/// <summary>An emitter or ship model file: a record with nested lists of records.</summary>
public sealed class EditedRecord : EditedFile
{
    private const int MaxRelays = 2;

    private static readonly JsonSerializerOptions writeOptions = new()
    {
        WriteIndented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly object root;

    /// <exception cref="RuntimeException">The record is incomplete.</exception>
    public EditedRecord(object root)
    {
        // Must be assigned before the check below, because GetDisplayError reads it.
        this.root = root;
        Checker.IsTrue(root is EmitterData or RoleData, root.GetType().Name);
        if (GetDisplayError() is { } error)
        {
            throw new RuntimeException(error);
        }
    }

    public override IReadOnlyList<EditedItem> Items => [.. CreateItems(root, root.GetType().Name, 0, null)];

    /// <summary>
    /// ToJson decides the names and values; its result is parsed again only to apply writeOptions.
    /// </summary>
    public override string Serialize() => JsonNode.Parse(Orv.JsonHelper.ToJson(root))!.ToJsonString(writeOptions) + "\n";

    /// <summary>
    /// Completeness is checked again because edits, such as removing a muzzle, can break it after
    /// construction.
    /// </summary>
    public override string? GetError() =>
        GetDisplayError()
            ?? (root is EmitterData emitter && HasTooManyRelays(emitter) ? "接力发射器超过两级，或绕回了自己" : null);

    /// <summary>
    /// True if a chain of emitters has more than two followers, the maximum in battles. A circular chain would fire
    /// endlessly.
    /// </summary>
    private static bool HasTooManyRelays(EmitterData emitter)
    {
        var relayCount = 0;
        // With A → B → C, the count ends at 2 and the chain is accepted; a third follower makes it
        // 3. The limit in the condition also ends the loop for circular chains.
        for (var currentEmitter = emitter; currentEmitter is { nextEmitterId: > 0 } && relayCount <= MaxRelays; relayCount++)
        {
            // A link back to the first emitter uses the edited object, so its current
            // nextEmitterId counts. A null result ends the chain.
            currentEmitter = currentEmitter.nextEmitterId == emitter.id ? emitter
                : XPlayUtility.GetEmitterData(currentEmitter.nextEmitterId);
        }

        return relayCount > MaxRelays;
    }

    /// <summary>Returns the reason why the record can't be displayed, or null.</summary>
    private string? GetDisplayError() => root switch
    {
        EmitterData emitter when !XPlayUtility.IsComplete(emitter) => "发射口或子弹缺失，或者太多",
        RoleData role when !RoleFileReader.IsWhole(role) => "碰撞体、发射口或护盾缺失",
        _ => null,
    };

    private static IEnumerable<EditedItem> CreateItems(object record, string title, int depth, IList? parentList)
    {
        // Form fields leave lists out, so lists become child items here. Their type must be
        // generic, since its first argument gives the element type.
        var childLists = record.GetType().GetFields()
            .Where(static field => typeof(IList).IsAssignableFrom(field.FieldType))
            .Select(field => (field.Name, Kind: field.FieldType.GetGenericArguments()[0], Values: (IList)field.GetValue(record)!))
            .ToArray();
        // The root has no parent list, so it can't be removed or copied. The callbacks read counts
        // and positions when they run, so they still fit after other edits.
        yield return new EditedItem(record, title, depth)
        {
            Fields = [.. FormField.CreateAllFields(record)],
            AddableChildren = [.. childLists.Select(static list =>
                (list.Name, (Func<object>)(() => Insert(list.Values, list.Values.Count, CreateElement(list.Kind)))))],
            Remove = parentList is null ? null : () => Remove(parentList, record),
            Copy = parentList is null ? null : () => Insert(parentList, parentList.IndexOf(record) + 1, CopyRecord(record)),
        };
        foreach (var (name, _, values) in childLists)
        {
            for (var i = 0; i < values.Count; i++)
            {
                // Titles count from 1, whereas ids count from 0.
                foreach (var item in CreateItems(values[i]!, $"{name} {i + 1}", depth + 1, values))
                {
                    yield return item;
                }
            }
        }
    }

    /// <summary>
    /// Creates a list element with the required children; for example, a new muzzle contains a projectile.
    /// </summary>
    private static object CreateElement(Type elementType)
    {
        var element = elementType.CreateInstance();
        // Only the method's name comes from EmitterMouthData; element types without a public
        // parameterless Init are left as created.
        elementType.GetMethod(nameof(EmitterMouthData.Init), Type.EmptyTypes)?.Invoke(element, null);
        return element;
    }

    private static object CopyRecord(object record) => record is EmitterMouthData muzzle
        ? EmitterMouthData.Clone(muzzle)! : DeepCopyHelper.DeepCopyByReflect(record);

    private static object Insert(IList list, int index, object record)
    {
        list.Insert(index, record);
        UpdateIds(list);
        return record;
    }

    private static void Remove(IList list, object record)
    {
        list.Remove(record);
        UpdateIds(list);
    }

    /// <summary>Updates the ids of muzzles and projectiles, which must equal their list indices.</summary>
    private static void UpdateIds(IList list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            // Copying the first of two muzzles gives the ids 0, 0, 1, which become 0, 1, 2.
            // Elements without an id field are skipped.
            list[i]!.GetType().GetField(nameof(BulletData.id))?.SetValue(list[i], i);
        }
    }
}
