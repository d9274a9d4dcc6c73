/*
 * Marks the classes that carry server replies and pushed messages.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IServerResponse;
