using System.Reflection;
using FleetClient.ContentBuilder;
using Orv;

namespace FleetClient.Tests;

/// <summary>Classes that read the scripts' tables, and their row classes, with the content's own tables.</summary>
public sealed class ScriptStorageTests
{
    private const string RecordSuffix = "TData";

    private static readonly Type[] clientTypes = typeof(LuaManager).Assembly.GetTypes();

    /// <summary>
    /// Keys without a table column are always empty, so a misspelt one would always read as 0. Two keys are known to have no
    /// column: the tables contain the icon's resource name instead, and skills only for the flagship.
    /// </summary>
    [Fact]
    public void EveryScriptRowKeyHasAColumn()
    {
        var missingColumns = from rowType in RowTypes
                   let name = rowType.Name[..^RecordSuffix.Length]
                   let category = rowType.Assembly.GetType($"Orv.Config.{name}Category", throwOnError: true)!
                   let columns = ((IConfigTable)Activator.CreateInstance(category)!).Columns
                   from key in ScriptRowKey.CreateAll(rowType, columns)
                   where !key.HasColumn
                   select $"{name}.{key.Name}";
        Assert.Equal(["CaptainSkill.skillIconRI", "Spaceship.skillPlanId"], missingColumns.Order());
    }

    [Fact]
    public void ScriptStoragesReadFromTheRunningScripts()
    {
        Assert.Equal(25, StorageTypes.Count());
        foreach (var value in (int[])[1, 2])
        {
            using var content = new ScriptContent();
            Assert.All(StorageTypes, storageType => Assert.Null(CallStorageMethod(storageType, value)));

            content.Add(false, [("Data/Storages", Storages), .. RowTypes.Select(rowType => (
                $"Data/{rowType.Name[..^RecordSuffix.Length]}", $"return {{ {{ {WriteRow(rowType, value)} }} }}"))]);
            content.Start("require 'Data/Storages'");
            Assert.All(StorageTypes, storageType => Assert.NotNull(CallStorageMethod(storageType, value)));
            Assert.All(StorageTypes, storageType => Assert.Null(CallStorageMethod(storageType, value + 1)));
        }
    }

    private static string Storages => File.ReadAllText(
        Path.Combine(Repository.Root, "content", LuaManager.GetModulePath("Data/Storages")));

    private static IEnumerable<Type> RowTypes => clientTypes.Where(static type =>
        type.IsDefined(typeof(ScriptRowAttribute)) && type.Name.EndsWith(RecordSuffix));

    private static IEnumerable<Type> StorageTypes => clientTypes.Where(static type =>
        type.BaseType is { IsGenericType: true } parent
        && parent.GetGenericTypeDefinition() == typeof(ScriptStorage<,>));

    private static string WriteRow(Type rowType, int value) => string.Join(
        ", ",
        from key in ScriptRowKey.CreateAll(rowType, [])
        let isNumber = key.Type == typeof(int) || key.Type == typeof(float) || key.Type.IsEnum
        select $"{key.Name} = {LuaWriter.Write(isNumber ? value : null, key.Type) ?? "nil"}");

    /// <summary>Calls the reader's only method, with the same number for each parameter.</summary>
    private static object? CallStorageMethod(Type storageType, int argument)
    {
        const BindingFlags DeclaredMembers = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        var instance = storageType.GetProperty("Instance", BindingFlags.Static | BindingFlags.Public
            | BindingFlags.FlattenHierarchy)!.GetValue(null);
        var method = Assert.Single(storageType.GetMethods(DeclaredMembers));
        return method.Invoke(instance, [.. method.GetParameters().Select(_ => (object)argument)]);
    }
}
