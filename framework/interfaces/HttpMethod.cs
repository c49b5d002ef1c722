/*
 * Tells GET requests from POST requests, with fixed numeric values.
 */
namespace engine.core.interfaces;

public enum HttpMethod
{
    GET = 0,
    POST = 1,
}
