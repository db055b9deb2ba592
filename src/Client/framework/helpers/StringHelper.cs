/*
 * Encodes text as UTF-8 bytes, without a byte order mark.
 */
using System.Text;

namespace Orv;

public static class StringHelper
{
    public static byte[] ToUtf8(this string text) => Encoding.UTF8.GetBytes(text);
}
