#pragma once

// The windows of the promotional network and their functions, as scripts know them.
void RegisterPromotionalWindows();

// A strip of more games that was made before its pictures had arrived shows itself in the top screen, once they are there.
void ShowPendingWidget();
