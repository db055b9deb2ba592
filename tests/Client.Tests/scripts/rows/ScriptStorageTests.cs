using System.Reflection;
using FleetClient.ContentBuilder;
using Orv;

namespace FleetClient.Tests;

/// <summary>Classes that read the scripts' tables, and their row classes, with the content's own tables.</summary>
public sealed class ScriptStorageTests
{
    private const string RecordEnding = "TData";

    private static readonly Type[] client = typeof(LuaManager).Assembly.GetTypes();

    /// <summary>
    /// Keys without a table column are always empty, so a misspelt one would always read as 0. Two keys are known to have no
    /// column: the tables contain the icon's resource name instead, and skills only for the flagship.
    /// </summary>
    [Fact]
    public void EveryScriptRowKeyHasAColumn()
    {
        var lost = from record in Records
                   let name = record.Name[..^RecordEnding.Length]
                   let category = record.Assembly.GetType($"Orv.Config.{name}Category", throwOnError: true)!
                   let columns = ((IConfigTable)Activator.CreateInstance(category)!).Columns
                   from key in ScriptRowKey.AllOf(record, columns)
                   where !key.HasColumn
                   select $"{name}.{key.Name}";
        Assert.Equal(["CaptainSkill.skillIconRI", "Spaceship.skillPlanId"], lost.Order());
    }

    [Fact]
    public void ScriptStoragesReadFromTheRunningScripts()
    {
        Assert.Equal(25, Readers.Count());
        foreach (var number in (int[])[1, 2])
        {
            using var content = new ScriptContent();
            Assert.All(Readers, reader => Assert.Null(Ask(reader, number)));

            content.Add(false, [("Data/Storages", Storages), .. Records.Select(record => (
                $"Data/{record.Name[..^RecordEnding.Length]}", $"return {{ {{ {WriteRow(record, number)} }} }}"))]);
            content.Start("require 'Data/Storages'");
            Assert.All(Readers, reader => Assert.NotNull(Ask(reader, number)));
            Assert.All(Readers, reader => Assert.Null(Ask(reader, number + 1)));
        }
    }

    private static string Storages => File.ReadAllText(
        Path.Combine(Repository.Root, "content", LuaManager.PathOf("Data/Storages")));

    private static IEnumerable<Type> Records => client.Where(static type =>
        type.IsDefined(typeof(ScriptRowAttribute)) && type.Name.EndsWith(RecordEnding));

    private static IEnumerable<Type> Readers => client.Where(static type =>
        type.BaseType is { IsGenericType: true } parent
        && parent.GetGenericTypeDefinition() == typeof(ScriptStorage<,>));

    private static string WriteRow(Type record, int number) => string.Join(
        ", ",
        from key in ScriptRowKey.AllOf(record, [])
        let isNumber = key.Type == typeof(int) || key.Type == typeof(float) || key.Type.IsEnum
        select $"{key.Name} = {ScriptText.Write(isNumber ? number : null, key.Type) ?? "nil"}");

    /// <summary>Calls the reader's only method, with the same number for each parameter.</summary>
    private static object? Ask(Type reader, int number)
    {
        const BindingFlags Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        var instance = reader.GetProperty("Instance", BindingFlags.Static | BindingFlags.Public
            | BindingFlags.FlattenHierarchy)!.GetValue(null);
        var question = Assert.Single(reader.GetMethods(Own));
        return question.Invoke(instance, [.. question.GetParameters().Select(_ => (object)number)]);
    }
}
