/*
 * Defines zero as success, which ErrorCore.IsRpcNeedThrowException also treats as no failure.
 */
namespace Orv;

public static class ErrorCode
{
    public const int ERR_Success = 0;
}
