using Microsoft.AspNetCore.Http;

namespace larkmoor.stage;

/// <summary>Lets the server answer, but keeps what it says, to be sent on, changed or lost.</summary>
public static class HeldAnswer
{
    public static async Task<byte[]> To(HttpContext context, RequestDelegate next)
    {
        var line = context.Response.Body;
        using var answer = new MemoryStream();
        context.Response.Body = answer;
        await next(context);
        context.Response.Body = line;
        return answer.ToArray();
    }
}
