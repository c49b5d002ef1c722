/*
 * Tells how a slot in a factory's line stands; FactorySlotItem works it out from its id, ticker
 * and finished flag.
 */
namespace larkmoor.businesslogic.factory.models;

public enum FactorySlotState
{
    STATE_COMPLETED = 0,
    STATE_CRAFTING = 1,
    STATE_QUEUE = 2,
    STATE_EMPTY = 3,
    STATE_UI_EMPTY = 4,
    STATE_UI_IMPROVE = 5,
}
