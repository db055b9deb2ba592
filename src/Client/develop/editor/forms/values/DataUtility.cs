using System.Text;
using Orv;

namespace XPlay;

/// <summary>Converts records to JSON text or bytes and back.</summary>
public static class DataUtility
{
    /// <param name="type">Ignored: the object's own type counts.</param>
    public static string ToJson(object obj, Type type) => JsonHelper.ToJson(obj);

    public static string ToJson<T>(T obj)
        where T : notnull => JsonHelper.ToJson(obj);

    public static object? FromJson(string json, Type type) => JsonHelper.FromJson(type, json);

    public static T? FromJson<T>(string json) => JsonHelper.FromJson<T>(json);

    public static byte[] ToJsonBytes<T>(T obj)
        where T : notnull => Encoding.UTF8.GetBytes(ToJson(obj));

    public static T? FromJsonBytes<T>(byte[] bytes) => FromJson<T>(Encoding.UTF8.GetString(bytes));
}
