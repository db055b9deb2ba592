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
    private const int MostRelays = 2;

    private static readonly JsonSerializerOptions written = new()
    {
        WriteIndented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly object root;

    /// <exception cref="RuntimeException">The record is incomplete.</exception>
    public EditedRecord(object root)
    {
        this.root = root;
        Checker.IsTrue(root is EmitterData or RoleData, root.GetType().Name);
        if (FindDamage() is { } damage)
        {
            throw new RuntimeException(damage);
        }
    }

    public override IReadOnlyList<EditedItem> Items => [.. Show(root, root.GetType().Name, 0, null)];

    public override string Write() => JsonNode.Parse(Orv.JsonHelper.ToJson(root))!.ToJsonString(written) + "\n";

    public override string? FindMistake() =>
        FindDamage() ?? (root is EmitterData emitter && HasTooManyRelays(emitter) ? "接力发射器超过两级，或绕回了自己" : null);

    /// <summary>
    /// True if a chain of emitters has more than two followers, the maximum in battles. A circular chain would fire
    /// endlessly.
    /// </summary>
    private static bool HasTooManyRelays(EmitterData emitter)
    {
        var relays = 0;
        for (var next = emitter; next is { nextEmitterId: > 0 } && relays <= MostRelays; relays++)
        {
            next = next.nextEmitterId == emitter.id ? emitter : XPlayUtility.GetEmitterData(next.nextEmitterId);
        }

        return relays > MostRelays;
    }

    /// <summary>Returns the reason why the record can't be displayed, or null.</summary>
    private string? FindDamage() => root switch
    {
        EmitterData emitter when !XPlayUtility.IsComplete(emitter) => "发射口或子弹缺失，或者太多",
        RoleData role when !RoleFile.IsWhole(role) => "碰撞体、发射口或护盾缺失",
        _ => null,
    };

    private static IEnumerable<EditedItem> Show(object record, string title, int depth, IList? holder)
    {
        var lists = record.GetType().GetFields()
            .Where(static field => typeof(IList).IsAssignableFrom(field.FieldType))
            .Select(field => (field.Name, Kind: field.FieldType.GetGenericArguments()[0], Values: (IList)field.GetValue(record)!))
            .ToArray();
        yield return new EditedItem(record, title, depth)
        {
            Fields = [.. FormField.AllOf(record)],
            Additions = [.. lists.Select(static list =>
                (list.Name, (Func<object>)(() => Insert(list.Values, list.Values.Count, Make(list.Kind)))))],
            Remove = holder is null ? null : () => Remove(holder, record),
            Copy = holder is null ? null : () => Insert(holder, holder.IndexOf(record) + 1, CopyOf(record)),
        };
        foreach (var (name, _, values) in lists)
        {
            for (var i = 0; i < values.Count; i++)
            {
                foreach (var item in Show(values[i]!, $"{name} {i + 1}", depth + 1, values))
                {
                    yield return item;
                }
            }
        }
    }

    /// <summary>
    /// Creates a list element with the required children; for example, a new muzzle contains a projectile.
    /// </summary>
    private static object Make(Type kind)
    {
        var made = kind.CreateInstance();
        kind.GetMethod(nameof(EmitterMouthData.Init), Type.EmptyTypes)?.Invoke(made, null);
        return made;
    }

    private static object CopyOf(object record) => record is EmitterMouthData mouth
        ? EmitterMouthData.Clone(mouth)! : DeepCopyHelper.DeepCopyByReflect(record);

    private static object Insert(IList list, int place, object record)
    {
        list.Insert(place, record);
        Number(list);
        return record;
    }

    private static void Remove(IList list, object record)
    {
        list.Remove(record);
        Number(list);
    }

    /// <summary>Updates the ids of muzzles and projectiles, which must equal their list indices.</summary>
    private static void Number(IList list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            list[i]!.GetType().GetField(nameof(BulletData.id))?.SetValue(list[i], i);
        }
    }
}
