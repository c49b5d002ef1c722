/*
 * Names the tabs by which a page of NeighboursWindow is chosen.
 */
namespace larkmoor.businesslogic.neighbors.views;

public enum NeighboursWindowTabs
{
    TAB_SEARCH,
    TAB_REQUESTS,
    TAB_NEIGHBOURS,
}
